import { el } from "../../../../../commun/elements.ts";
import type { Intervention, RoleDepannage } from "../../../demo-technicien/publie.ts";
import { action, actionsPossibles } from "../../modele/executer.ts";
import { aHeure } from "../../modele/moments.ts";
import { donnees } from "../../modele/registre.ts";
import { TON } from "../../modele/statuts.ts";
import { lieuMin } from "../../modele/textes.ts";
import { demanderAction, saisieMotif } from "../action.ts";
import { barreActions, boutonDepannage, ligne } from "../briques.ts";
import type { ContexteEcran } from "../contexte.ts";

interface OptionsDecision {
  /** Reference of what is to be decided: the repair, or a version of its quote. */
  ref: string;
  titre: string;
  infos: readonly string[];
  libelle: string;
  ouvrir: () => void;
  galerie?: HTMLElement | null;
  /** Name of the row of buttons, for screen readers. */
  sujet: string;
  /** End of each button's name, for screen readers. Absent: the repair and its place. */
  precision?: string;
  /** A button that only shows details. */
  voir?: { libelle: string; cle: string; lu?: string };
}

/** A row for something to decide, with one button per possible decision. */
export function rangeeDecision(
  ctx: ContexteEcran,
  role: RoleDepannage,
  i: Intervention,
  o: OptionsDecision,
): HTMLLIElement {
  const precision = o.precision ?? `${i.ref}, ${lieuMin(i)}`;
  const { ref } = i;
  const boutons = actionsPossibles(donnees(), i, role).map((cle) => {
    const { libelle, secondaire, saisie } = action(cle);
    return boutonDepannage({
      ref,
      cle,
      libelle,
      variante: secondaire ? "secondaire" : "principal",
      lu: `${libelle} : ${precision}`,
      agir: () => (saisie ? saisieMotif(ctx, element, i, cle) : demanderAction(ctx, i, cle)),
    });
  });
  if (o.voir) {
    const { libelle, cle, lu = `${libelle} : ${precision}` } = o.voir;
    boutons.push(boutonDepannage({ ref, cle, libelle, variante: "secondaire", lu, agir: o.ouvrir }));
  }
  const element = el(
    "li",
    "technicien-decision",
    ligne({
      ref: o.ref,
      etat: i.statut,
      ton: TON[i.statut],
      titre: o.titre,
      infos: o.infos,
      libelle: o.libelle,
      ouvrir: o.ouvrir,
    }),
    o.galerie,
    barreActions(o.sujet, boutons),
  );
  return element;
}

export const listeDecisions = (rangees: readonly HTMLLIElement[], vide: string): HTMLElement =>
  rangees.length > 0 ? el("ul", "technicien-decisions", ...rangees) : el("p", "aide-champ", vide);

/** "2 demandes à confirmer", the number in bold. */
export const compteurDecisions = (nombre: number, un: string, plusieurs: string): HTMLElement =>
  el("p", "technicien-compteur", el("b", null, nombre), ` ${nombre > 1 ? plusieurs : un}`);

interface DecisionPrise {
  i: Intervention;
  /** Reference of the repair, or of the version of the quote, that the decision was about. */
  ref: string;
  decision: { decision: string; motif: string | null; date: string; heure: string; par: string };
  titre: string;
  libelle: string;
  ouvrir: () => void;
}

const DECISIONS_MONTREES = 5;
const rang = ({ decision: { date, heure }, ref }: DecisionPrise): string => `${date} ${heure} ${ref}`;

/** The last decisions taken, most recent first. */
export function dernieresDecisions(titre: string, prises: readonly DecisionPrise[]): readonly HTMLElement[] {
  if (prises.length === 0) return [];
  const dernieres = [...prises].sort((a, b) => (rang(a) < rang(b) ? 1 : -1)).slice(0, DECISIONS_MONTREES);
  return [
    el("p", "etiquette technicien-dernieres", titre),
    el(
      "div",
      "cartes",
      ...dernieres.map(({ i, ref, decision, titre: sujet, libelle, ouvrir }) =>
        ligne({
          ref,
          etat: decision.decision,
          ton: decision.decision.startsWith("Refus") ? "neutre" : "ok",
          titre: sujet,
          infos: [
            `${aHeure(decision)} · ${decision.par}`,
            ...(decision.motif ? [`Motif : ${decision.motif}`] : []),
            `Statut actuel : ${i.statut}`,
          ],
          libelle,
          ouvrir,
        }),
      ),
    ),
  ];
}
