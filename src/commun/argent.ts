import { INSECABLE, milliers } from "./typographie.ts";

/** Whole francs CFA, as the traveller's screens write them. */
export function montant(somme: number): string {
  return `${milliers(somme)}${INSECABLE}FCFA`;
}

/** The same as data are written, with ordinary spaces. */
export const enFrancs = (somme: number): string => `${milliers(somme, " ")} FCFA`;

/** "Reste à payer : 25 000 FCFA" gives 25000. */
export function lireMontant(texte: string): number | null {
  const chiffres = /(\d[\d\s]*)\s*FCFA/.exec(texte)?.[1]?.replace(/\s/g, "");
  return chiffres ? Number(chiffres) : null;
}

/** The shorter form of the loyalty pages and of the history table; an absent amount counts as none. */
export function francs(somme: number | null | undefined): string {
  return `${milliers(somme ?? 0)}${INSECABLE}F`;
}

/** What a list adds up to, by the amount read of each. */
export const somme = <T>(liste: readonly T[], lire: (un: T) => number): number =>
  liste.reduce((total, un) => total + lire(un), 0);
