import { INSECABLE, milliers } from "./typographie.ts";

/** Whole francs CFA, as the traveller's screens write them. */
export function montant(somme: number): string {
  return `${milliers(somme)}${INSECABLE}FCFA`;
}

/** The shorter form of the loyalty pages and of the history table; an absent amount counts as none. */
export function francs(somme: number | null | undefined): string {
  return `${milliers(somme ?? 0)}${INSECABLE}F`;
}

/** What a list adds up to, by the amount read of each. */
export const somme = <T>(liste: readonly T[], lire: (un: T) => number): number =>
  liste.reduce((total, un) => total + lire(un), 0);
