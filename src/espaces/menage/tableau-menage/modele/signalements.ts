import type { LigneFiche } from "../../../../commun/espaces/catalogue.ts";
import type { Priorite, TypeAnomalie } from "../../../../commun/espaces/entretien.ts";
import { PRIORITES, TYPES_ANOMALIE } from "../../../../commun/espaces/entretien.ts";
import { reference } from "../../../../commun/espaces/references.ts";
import type { Echec, OptionsAction, ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { parmi } from "../../../../commun/lecture.ts";
import type {} from "../../../technicien/tableau-technicien/publie.ts";
import type { DonneesMenage, Signalement, TacheNettoyage } from "../../demo-menage/publie.ts";
import { refusDroit } from "./droit.ts";
import { tracer } from "./historique.ts";
import { horodater, type Moment, plusRecents } from "./ordre.ts";
import { erreurTexte, messages, type RegleTexte, sansErreur } from "./saisie.ts";
import { tache } from "./taches.ts";
import { verifier } from "./verifier.ts";
import { DESC_MAX, DESC_MIN, STATUT_SIGNALEMENT } from "./vocabulaire.ts";

interface SaisieSignalement {
  tache?: string;
  type?: string;
  priorite?: string;
  description?: string;
  /** Reference of the cleaning report that led to this anomaly report. null: none. */
  origine?: string | null;
}

export type ChampSignalement = "chambre" | "type" | "priorite" | "description";

interface Controle {
  erreurs: Partial<Record<ChampSignalement, string>>;
  tache: TacheNettoyage | null;
  description: string;
}

type ControleSignalement =
  | (Controle & { ok: true; tache: TacheNettoyage; type: TypeAnomalie; priorite: Priorite })
  | (Controle & Echec<ChampSignalement>);

const DESCRIPTION: RegleTexte = {
  min: DESC_MIN,
  max: DESC_MAX,
  vide: "Décrivez l’anomalie (lieu précis, élément concerné, constat).",
  court: "Description trop courte",
  long: "Description trop longue",
  raison: ", pour un signalement exploitable",
};

const tous = (M: DonneesMenage): Signalement[] => M.taches.flatMap(({ anomalies = [] }) => anomalies);

export function signalements(M: DonneesMenage): Signalement[] {
  verifier(M);
  return plusRecents(tous(M));
}

export function controlerSignalement(M: DonneesMenage, saisie: SaisieSignalement): ControleSignalement {
  verifier(M);
  const trouvee = tache(M, saisie.tache ?? "");
  const type = parmi(saisie.type, TYPES_ANOMALIE, null);
  const priorite = parmi(saisie.priorite, PRIORITES, null);
  const description = (saisie.description ?? "").trim();
  const choix = (valeur: string | undefined, connue: unknown, absente: string, inconnue: string) =>
    valeur ? (connue ? null : inconnue) : absente;
  const erreurs = messages({
    chambre: choix(
      saisie.tache,
      trouvee,
      "Choisissez la chambre concernée.",
      "Chambre inconnue : choisissez une chambre de votre liste.",
    ),
    type: choix(
      saisie.type,
      type,
      "Choisissez le type d’anomalie.",
      "Type inconnu : choisissez un type de la liste.",
    ),
    priorite: choix(
      saisie.priorite,
      priorite,
      "Choisissez la priorité.",
      "Priorité inconnue : faible, normale ou urgente.",
    ),
    description: erreurTexte(description, DESCRIPTION),
  });
  return trouvee && type && priorite && sansErreur(erreurs)
    ? { ok: true, erreurs, tache: trouvee, type, priorite, description }
    : { ok: false, erreurs, tache: trouvee, description };
}

export function enregistrerSignalement(
  M: DonneesMenage,
  saisie: SaisieSignalement,
  maintenant?: Moment,
  options?: OptionsAction,
): ResultatAction<{ signalement: Signalement; tache: TacheNettoyage }, ChampSignalement> {
  const refus = refusDroit(options, "entretien.signalement");
  if (refus) return refus;
  const controle = controlerSignalement(M, saisie);
  if (!controle.ok) return controle;
  const { tache: concernee, type, priorite, description } = controle;
  const { ref, chambre } = concernee;
  const moment = horodater(maintenant);
  const signalement: Signalement = {
    ref: reference("SIG-DEMO-", tous(M).length + 1),
    tache: ref,
    chambre,
    type,
    priorite,
    description,
    ...moment,
    par: M.agent,
    origine: saisie.origine ?? null,
    statut: STATUT_SIGNALEMENT,
  };
  concernee.anomalies = [...(concernee.anomalies ?? []), signalement];
  tracer(M, moment, {
    type: "signalement",
    cible: `Chambre ${chambre}`,
    chambre,
    tache: ref,
    element: signalement.ref,
    resultat: `${STATUT_SIGNALEMENT} · priorité ${priorite.toLowerCase()}`,
  });
  verifier(M);
  return { ok: true, signalement, tache: concernee };
}

/** How the repair of a reported anomaly is going; empty until the technician has a request for it. */
export function suiviTechnique(signalement: Signalement): string {
  if (!("QUORVEL_TECHNICIEN" in window)) return "";
  const suivi = window.QUORVEL_TABLEAU_TECHNICIEN?.suiviSignalement?.(signalement);
  return suivi?.intervention ? suivi.libelle : "";
}

export const lignesSignalement = (signalement: Signalement): LigneFiche[] => [
  ["Référence", signalement.ref],
  ["Chambre", `Chambre ${signalement.chambre} (tâche ${signalement.tache})`],
  ["Type", signalement.type],
  ["Priorité", signalement.priorite],
  ["Description", signalement.description],
  ["Créé", `${signalement.date} à ${signalement.heure} · par ${signalement.par}`],
  ["Statut", signalement.statut],
  ["Suivi technique", suiviTechnique(signalement)],
];
