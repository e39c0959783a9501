import { EtatVisite } from "../../../commun/vivant.ts";
import { contenu } from "../vie/etat.ts";
import { type Criteres, type Dates, datesAVenir, memoriserRecherche, R } from "./criteres.ts";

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

/** What the form holds beside the criteria. Its dates were chosen, and not yet submitted. */
export interface Saisie extends Dates {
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

/** The day has changed: the search goes on without the nights that are over, on the screen shown too. */
export function oublierNuitsPassees(): void {
  const { saisie, criteres } = RECHERCHE.de(contenu());
  for (const dates of [R, saisie, criteres]) Object.assign(dates, datesAVenir(dates));
  memoriserRecherche();
  // A refresh leaves in a field what was chosen there.
  for (const [id, date] of [
    ["qc-arrivee", saisie.arrivee],
    ["qc-depart", saisie.depart],
  ] as const) {
    const champ = document.querySelector<HTMLInputElement>(`#app #${id}`);
    if (champ) champ.value = date;
  }
}
