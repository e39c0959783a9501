import type {
  ComptageCaisse,
  DonneesCaisse,
  Encaissement,
  EtatJournee,
  EtatSession,
  SessionCaisse,
} from "../../demo-caisse/publie.ts";
import { type AgregatEncaissements, agreger, type HorsRecettes } from "./paiements.ts";
import { verifier } from "./verifier.ts";

/** Figures of the current session. null: can't be calculated. */
export interface SituationCaisse {
  journee: EtatJournee;
  session: EtatSession;
  active: boolean;
  valides: Encaissement[];
  attente: Encaissement[];
  fondInitial: number | null;
  encaisse: number | null;
  enAttente: number | null;
  especes: number | null;
  /** Money that the drawer should hold: the initial fund plus the cash received. */
  soldeTheorique: number | null;
  parMoyen: AgregatEncaissements["parMoyen"];
  parService: Record<string, number> | null;
  hors: HorsRecettes | null;
  calculable: boolean;
  ecart: number | null;
  comptage: ComptageCaisse | null;
}

export function calculer(C: DonneesCaisse): SituationCaisse {
  verifier(C);
  const { session, comptage: dernier } = C;
  const active = session.etat !== "Non ouverte";
  const siens = active ? C.encaissements.filter((paiement) => paiement.session === session.id) : [];
  const agregat = agreger(C, siens);
  const calculable = active && Boolean(C.statuts?.length);
  const siCalculable = <T>(valeur: T): T | null => (calculable ? valeur : null);
  const fondInitial = active && typeof session.fondInitial === "number" ? session.fondInitial : null;
  const comptage = dernier?.session === session.id ? dernier : null;
  return {
    journee: C.journee.etat,
    session: session.etat,
    active,
    valides: agregat.reconnus,
    attente: siens.filter(({ statut }) => statut === "attente"),
    fondInitial,
    encaisse: siCalculable(agregat.total),
    enAttente: siCalculable(agregat.hors.attente.montant),
    especes: siCalculable(agregat.especes),
    soldeTheorique: fondInitial === null ? null : siCalculable(fondInitial + agregat.especes),
    parMoyen: siCalculable(agregat.parMoyen),
    parService: siCalculable(agregat.parService),
    hors: siCalculable(agregat.hors),
    calculable,
    ecart: typeof comptage?.ecart === "number" ? comptage.ecart : null,
    comptage,
  };
}

/** Records of the day, with another session as the current one. */
export const vueSession = (C: DonneesCaisse, session: SessionCaisse): DonneesCaisse =>
  session === C.session ? C : { ...C, session };
