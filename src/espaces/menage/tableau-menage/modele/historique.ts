import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { DonneesMenage, EvenementMenage, Horodatage, TypeEvenement } from "../../demo-menage/publie.ts";
import { plusRecents } from "./ordre.ts";
import { verifier } from "./verifier.ts";
import { TYPES_EVT } from "./vocabulaire.ts";

interface Description {
  type: TypeEvenement;
  element: string;
  resultat: string;
  cible?: string;
  chambre?: string | null;
  article?: string;
  tache?: string;
  de?: string;
  vers?: string;
  compteRendu?: string;
}

/** Adds an event to the day's history. Events are never changed. */
export function tracer(
  M: DonneesMenage,
  moment: Horodatage,
  { type, element, resultat, cible, chambre, article, tache, ...changement }: Description,
): EvenementMenage {
  M.historique ??= [];
  const evenement = Object.freeze<EvenementMenage>({
    ref: reference("EVT-DEMO-", M.historique.length + 1),
    type,
    action: TYPES_EVT[type],
    cible: cible ?? null,
    chambre: chambre ?? null,
    article: article ?? null,
    element,
    tache: tache ?? null,
    resultat,
    ...moment,
    par: M.agent,
    ...changement,
  });
  M.historique.push(evenement);
  return evenement;
}

/** Events of this type, newest first; without a type, or with "tous", all of them. */
export function evenements(M: DonneesMenage, type?: string | null): EvenementMenage[] {
  verifier(M);
  const tous = M.historique ?? [];
  return plusRecents(type && type !== "tous" ? tous.filter((evenement) => evenement.type === type) : tous);
}

export const lignesEvenement = (evenement: EvenementMenage): LigneFiche[] => [
  ["Référence", evenement.ref],
  ["Type d’action", evenement.action],
  ["Concerne", evenement.cible || "Non applicable"],
  ["Élément", evenement.element],
  ["Date et heure", `${evenement.date} à ${evenement.heure}`],
  ...(evenement.de ? [["Changement", `${evenement.de} → ${evenement.vers}`] satisfies LigneFiche] : []),
  ["Résultat", evenement.resultat],
  ["Par", evenement.par],
];
