import { oublierHistorique } from "../modele/historique.ts";

/** Two ISO calendar dates, both included. */
export interface Intervalle {
  du: string;
  au: string;
}

/** Dates chosen on the kitchen's pages, kept until the application is closed. */
export const memoire: {
  /** Dates that the page of the sales shows. null: today. */
  intervalle: Intervalle | null;
  /** Day that the journal shows, in days from today. */
  jour: number;
} = { intervalle: null, jour: 0 };

export function reinitialiser(): void {
  memoire.intervalle = null;
  memoire.jour = 0;
  oublierHistorique();
}
