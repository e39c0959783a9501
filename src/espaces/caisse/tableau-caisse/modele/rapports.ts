import { somme } from "../../../../commun/argent.ts";
import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type {
  ComptageCaisse,
  DecisionCloture,
  DonneesCaisse,
  Encaissement,
  EtatJournee,
  EtatSession,
  Horodatage,
  SessionCaisse,
} from "../../demo-caisse/publie.ts";
import { etatCloture } from "./cloture.ts";
import { dateJournee } from "./dates.ts";
import { type FiltreEncaissements, filtrer, retient } from "./filtres.ts";
import { type AgregatEncaissements, agreger, type HorsRecettes, reconnu } from "./paiements.ts";
import { comptagesDe, sessionsDe } from "./registre.ts";
import { calculer, vueSession } from "./situation.ts";
import { verifier } from "./verifier.ts";

/** This file sums up the payments that the filters keep. An amount that can't be calculated is null. */

type CriteresRapport = Pick<FiltreEncaissements, "journee" | "session" | "statut" | "service" | "mode">;

export interface Reconnus {
  nb: number;
  reconnus: number | null;
  nbReconnus: number | null;
}

interface RapportJournee extends Reconnus {
  id: string;
  date: string;
  etat: EtatJournee;
  hors: HorsRecettes | null;
}

interface RapportSession extends Reconnus {
  id: string;
  caisse: string;
  caissier: string;
  etat: EtatSession;
  /** Amounts of the whole session, whatever the filters. */
  fondInitial: number | null;
  soldeTheorique: number | null;
}

interface RapportCaissier {
  caissier: string;
  sessions: string[];
  nb: number;
  reconnus: number | null;
}

interface RapportCloture {
  id: string;
  caisse: string;
  etat: EtatSession;
  statut: string;
  ton: Ton;
  ref: string | null;
  soumission: (Horodatage & { par: string }) | null;
  decision: DecisionCloture | null;
  /** Number of earlier closings, all rejected. */
  anterieures: number;
}

export interface RapportCaisse {
  demonstration: true;
  statutsOk: boolean;
  filtres: CriteresRapport;
  nb: number;
  liste: Encaissement[];
  total: number | null;
  nbReconnus: number | null;
  journees: RapportJournee[];
  sessions: RapportSession[];
  caissiers: RapportCaissier[];
  services: Record<string, number> | null;
  moyens: AgregatEncaissements["parMoyen"];
  clotures: RapportCloture[];
  comptages: ComptageCaisse[];
  enVigueur: number;
  ecartRetenu: number | null;
  horsRecettes: Encaissement[];
  horsTotaux: HorsRecettes | null;
}

function parCaissier(sessions: readonly RapportSession[]): RapportCaissier[] {
  const caissiers = new Map<string, RapportCaissier>();
  for (const { id, caissier, nb, reconnus } of sessions) {
    const sien = caissiers.get(caissier) ?? { caissier, sessions: [], nb: 0, reconnus: null };
    sien.sessions.push(id);
    sien.nb += nb;
    if (reconnus !== null) sien.reconnus = (sien.reconnus ?? 0) + reconnus;
    caissiers.set(caissier, sien);
  }
  return [...caissiers.values()];
}

function clotureDe(C: DonneesCaisse, session: SessionCaisse): RapportCloture {
  const { id, caisse, etat, cloture, cloturesAnterieures = [] } = session;
  const { statut, ton } = etatCloture(vueSession(C, session));
  return {
    id,
    caisse,
    etat,
    statut,
    ton,
    ref: cloture?.ref ?? null,
    soumission: cloture?.soumission ?? null,
    decision: cloture?.decision ?? null,
    anterieures: cloturesAnterieures.length,
  };
}

export function rapports(C: DonneesCaisse, filtres: CriteresRapport = {}): RapportCaisse {
  verifier(C);
  const { journee, session, statut, service, mode } = filtres;
  const liste = filtrer(C, { journee, session, statut, service, mode, tri: "heure-asc" });
  const statutsOk = Boolean(C.statuts?.length);
  const siStatuts = <T>(valeur: T): T | null => (statutsOk ? valeur : null);
  const ensemble = agreger(C, liste);
  const retenues = sessionsDe(C).filter((une) => retient(session, une.id) && retient(journee, une.journee));
  const sessions = retenues.map((une): RapportSession => {
    const sien = agreger(
      C,
      liste.filter((paiement) => paiement.session === une.id),
    );
    const { fondInitial, soldeTheorique, calculable } = calculer(vueSession(C, une));
    return {
      id: une.id,
      caisse: une.caisse,
      caissier: une.caissier,
      etat: une.etat,
      fondInitial,
      soldeTheorique,
      nb: sien.nb,
      reconnus: calculable ? sien.total : null,
      nbReconnus: calculable ? sien.nbReconnus : null,
    };
  });
  const journees = [C.journee]
    .filter(({ id }) => retient(journee, id))
    .map(({ id, etat }): RapportJournee => {
      const sien = agreger(
        C,
        liste.filter((paiement) => paiement.journee === id),
      );
      return {
        id,
        date: dateJournee(C),
        etat,
        nb: sien.nb,
        reconnus: siStatuts(sien.total),
        nbReconnus: siStatuts(sien.nbReconnus),
        hors: siStatuts(sien.hors),
      };
    });
  const comptages = comptagesDe(C).filter((comptage) => retenues.some(({ id }) => id === comptage.session));
  const enVigueur = comptages.filter((comptage) => comptage.statut === "Compté (démonstration)");
  return {
    demonstration: true,
    statutsOk,
    filtres,
    nb: ensemble.nb,
    liste,
    total: siStatuts(ensemble.total),
    nbReconnus: siStatuts(ensemble.nbReconnus),
    journees,
    sessions,
    caissiers: parCaissier(sessions),
    services: siStatuts(ensemble.parService),
    moyens: siStatuts(ensemble.parMoyen),
    clotures: retenues.map((une) => clotureDe(C, une)),
    comptages,
    enVigueur: enVigueur.length,
    ecartRetenu: enVigueur.length > 0 ? somme(enVigueur, ({ ecart }) => ecart) : null,
    horsRecettes: statutsOk ? liste.filter((paiement) => !reconnu(C, paiement)) : [],
    horsTotaux: siStatuts(ensemble.hors),
  };
}
