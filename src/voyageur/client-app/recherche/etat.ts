import { EtatVisite } from "../../../commun/vivant.ts";
import { contenu } from "../vie/etat.ts";
import { type Criteres, type Dates, datesAVenir, memoriserRecherche, R } from "./criteres.ts";

/** State of the search screen, kept until the traveller leaves it. */
export interface EtatRecherche {
  /** A search was launched, and neither the destination, the lowest rating nor the order has changed since. */
  lance: boolean;
  /** What the results zone shows: the list, or "Terminez votre recherche". Absent: "Commencez votre recherche". */
  affichage?: "resultats" | "attente";
  /** Criteria of the list shown. Those of the form may have changed since. */
  criteres: Criteres;
  /** Number of the last request for results. Answers to older ones are dropped. */
  tour: number;
  /** Timer of the next change of the results zone. */
  minuteur: number;
  saisie: Saisie;
}

/** What the form holds beside the criteria. Its dates become criteria when it is submitted. */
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

/** Removes from the search the dates that are over, when a new day has begun. */
export function oublierNuitsPassees(): void {
  const { saisie, criteres } = RECHERCHE.de(contenu());
  for (const dates of [R, saisie, criteres]) Object.assign(dates, datesAVenir(dates));
  memoriserRecherche();
  // Changes the date fields here, since a refresh leaves what the traveller chose in them.
  for (const [id, date] of [
    ["qc-arrivee", saisie.arrivee],
    ["qc-depart", saisie.depart],
  ] as const) {
    const champ = document.querySelector<HTMLInputElement>(`#app #${id}`);
    if (champ) champ.value = date;
  }
}
