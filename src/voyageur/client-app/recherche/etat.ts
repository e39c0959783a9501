import { EtatVisite } from "../../../commun/vivant.ts";
import { type Criteres, R } from "./criteres.ts";

/** The search screen's working state, from one visit to the next. */
export interface EtatRecherche {
  /** A search was asked for, and no criterion has withdrawn it since. */
  lance: boolean;
  /** What the results zone shows: a list, the invitation to launch it, or else the one to begin. */
  affichage?: "resultats" | "attente";
  /** What the list shown was asked with: the form may have moved on. */
  criteres: Criteres;
  /** Number of the last search or page asked for: replies to older ones are dropped. */
  tour: number;
  /** The pending change of the results zone. */
  minuteur: number;
  saisie: Saisie;
}

/** What the form holds beside the criteria. */
export interface Saisie {
  /** Dates that were chosen and not yet submitted. */
  arrivee: string;
  depart: string;
  /** The guests panel is open. */
  clients: boolean;
}

export const RECHERCHE = new EtatVisite<EtatRecherche>(() => ({
  lance: false,
  criteres: { ...R },
  tour: 0,
  minuteur: 0,
  saisie: { arrivee: R.arrivee, depart: R.depart, clients: false },
}));
