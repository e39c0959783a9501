import { INSECABLE, milliers } from "./typographie.ts";

/** "25 000 FCFA", with no-break spaces. */
export function montant(somme: number): string {
  return `${milliers(somme)}${INSECABLE}FCFA`;
}

/** `montant` with ordinary spaces, as in the demonstration's records. */
export const enFrancs = (somme: number): string => `${milliers(somme, " ")} FCFA`;

/** Reads 25000 from "Reste à payer : 25 000 FCFA"; null: the text holds no amount. */
export function lireMontant(texte: string): number | null {
  const chiffres = /(\d[\d\s]*)\s*FCFA/.exec(texte)?.[1]?.replace(/\s/g, "");
  return chiffres ? Number(chiffres) : null;
}

/** "25 000 F": shorter than `montant`, for the traveller's loyalty credit. */
export function francs(somme: number | null | undefined): string {
  return `${milliers(somme ?? 0)}${INSECABLE}F`;
}

/** Adds up the amounts that `lire` returns for the elements of a list. */
export const somme = <T>(liste: readonly T[], lire: (un: T) => number): number =>
  liste.reduce((total, un) => total + lire(un), 0);
