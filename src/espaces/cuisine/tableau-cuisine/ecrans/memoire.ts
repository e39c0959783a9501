import { oublierHistorique } from "../modele/historique.ts";

/** Two ISO calendar dates, both included. */
export interface Intervalle {
  du: string;
  au: string;
}

/** What the pages find again at the next visit. */
export const memoire: {
  /** Of the sales; null until one is chosen: today. */
  intervalle: Intervalle | null;
  /** Of the journal, in days from today. */
  jour: number;
} = { intervalle: null, jour: 0 };

export function reinitialiser(): void {
  memoire.intervalle = null;
  memoire.jour = 0;
  oublierHistorique();
}
