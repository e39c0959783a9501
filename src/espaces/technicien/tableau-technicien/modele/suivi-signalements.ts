import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { Signalement } from "../../../menage/demo-menage/publie.ts";
import type { DonneesTechnicien, Intervention, Statut } from "../../demo-technicien/publie.ts";
import { ATTENTES } from "./actions.ts";
import { demandeDe, enregistree, horsService, ouverte, signalementsAgent } from "./registre.ts";
import { CLOTURE, PHASES, REFUSEE } from "./statuts.ts";
import { verifier } from "./verifier/verifier.ts";

/** Statuses of a reported fault, in the order in which lists show them. */
export const SUIVIS = ["Nouveau", "Pris en charge", "Résolu", "Demande refusée"] as const;
type StatutSuivi = (typeof SUIVIS)[number];

const TON_SUIVI: Readonly<Record<StatutSuivi, Ton>> = {
  Nouveau: "attente",
  "Pris en charge": "actif",
  Résolu: "ok",
  "Demande refusée": "neutre",
};

/** Follow-up of a fault reported by a maid. */
interface SuiviSignalement {
  statut: StatutSuivi;
  /** The repair that answers the reported fault. null: no repair, or only a draft. */
  intervention: Intervention | null;
  ton: Ton;
  /** Text shown: the status and the repair. */
  libelle: string;
}

function statutSuivi(demande: Intervention | null): StatutSuivi {
  if (!demande) return "Nouveau";
  if (demande.statut === REFUSEE) return "Demande refusée";
  return demande.statut === CLOTURE ? "Résolu" : "Pris en charge";
}

function libelleSuivi(statut: StatutSuivi, demande: Intervention | null): string {
  if (!demande) return "Nouveau : aucune demande de dépannage";
  const { ref, validation, confirmation } = demande;
  if (statut === "Demande refusée") {
    return `${statut} : ${ref} (motif : ${(validation ?? confirmation)?.motif})`;
  }
  return `${statut} : demande ${ref} (${demande.statut.toLowerCase()})`;
}

export function suiviSignalement(
  { ref }: Signalement,
  T: DonneesTechnicien | undefined = window.QUORVEL_TECHNICIEN,
): SuiviSignalement {
  const porteuse = T ? demandeDe(T, ref) : null;
  const demande = porteuse && enregistree(porteuse) ? porteuse : null;
  const statut = statutSuivi(demande);
  return { statut, intervention: demande, ton: TON_SUIVI[statut], libelle: libelleSuivi(statut, demande) };
}

type Suivi = { signalement: Signalement; suivi: SuiviSignalement };

const enAttente = (T: DonneesTechnicien | undefined): Signalement[] =>
  signalementsAgent().filter(({ ref }) => !T || !demandeDe(T, ref));

const suivis = (T: DonneesTechnicien | undefined): Suivi[] =>
  signalementsAgent()
    .map((signalement) => ({ signalement, suivi: suiviSignalement(signalement, T) }))
    .sort((a, b) => SUIVIS.indexOf(a.suivi.statut) - SUIVIS.indexOf(b.suivi.statut));

/** Reported faults that no repair answers, not even a draft. */
export function signalementsEnAttente(
  T: DonneesTechnicien | undefined = window.QUORVEL_TECHNICIEN,
): Signalement[] {
  verifier(T);
  return enAttente(T);
}

/** All reported faults, those without an answer first. */
export function signalementsSuivis(T: DonneesTechnicien | undefined = window.QUORVEL_TECHNICIEN): Suivi[] {
  verifier(T);
  return suivis(T);
}

interface CompteursDepannage {
  /** Rooms out of service. */
  horsService: number;
  /** Number of repairs, drafts left out. */
  interventions: number;
  parStatut: Partial<Record<Statut, number>>;
  /** Number of repairs by name of phase. */
  parPhase: Record<string, number>;
  ouvertes: number;
  /** Repairs that wait for the manager or the administrator. */
  enAttenteValidation: number;
  /** Reported faults that no repair answers. */
  signalements: number;
  parSuivi: Partial<Record<StatutSuivi, number>>;
}

export function compter(T: DonneesTechnicien | undefined = window.QUORVEL_TECHNICIEN): CompteursDepannage {
  verifier(T);
  const { interventions = [], statuts = [] } = T ?? {};
  const nombre = (compris: readonly Statut[]) =>
    interventions.filter(({ statut }) => compris.includes(statut)).length;
  const lus = suivis(T);
  const recues = interventions.filter(enregistree);
  return {
    horsService: horsService().length,
    interventions: recues.length,
    parStatut: Object.fromEntries(statuts.map((statut) => [statut, nombre([statut])])),
    parPhase: Object.fromEntries(PHASES.map(([libelle, compris]) => [libelle, nombre(compris)])),
    ouvertes: recues.filter(ouverte).length,
    enAttenteValidation: interventions.filter(({ statut }) => ATTENTES[statut]).length,
    signalements: enAttente(T).length,
    parSuivi: Object.fromEntries(
      SUIVIS.map((statut) => [statut, lus.filter(({ suivi }) => suivi.statut === statut).length]),
    ),
  };
}
