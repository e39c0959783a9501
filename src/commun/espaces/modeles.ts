/**
 * What the manager's home reads of the other spaces' models. One that is missing takes its figures with it: a script
 * publishes these as they are built.
 */

/** The cash session followed. An amount that can't be told is null. */
export interface SituationCaisse {
  /** State of the session: "Ouverte". */
  session: string;
  /** Payments counted as takings, then those that wait. */
  valides: readonly object[];
  attente: readonly object[];
  encaisse: number | null;
  enAttente: number | null;
}

export interface ModeleCaisse {
  calculer(caisse: object): SituationCaisse;
}
