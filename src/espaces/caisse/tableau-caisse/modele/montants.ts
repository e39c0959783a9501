import { INSECABLE, milliers } from "../../../../commun/typographie.ts";

/** Amounts as the cash desk writes them, and the sentences that tell a gap. */

/** What a list adds up to, by the amount read of each. */
export const somme = <T>(liste: readonly T[], montant: (un: T) => number): number =>
  liste.reduce((total, un) => total + montant(un), 0);

/** "1 234", without its unit. */
export const fcfa = (somme: number): string => milliers(somme);

export const enFcfa = (somme: number): string => `${fcfa(somme)}${INSECABLE}FCFA`;

/** "+2 500", "−2 500" with a real minus sign, or "0". */
export const ecartSigne = (ecart: number): string =>
  ecart === 0 ? "0" : `${ecart > 0 ? "+" : "−"}${fcfa(Math.abs(ecart))}`;

export const ecartEnFcfa = (ecart: number): string => `${ecartSigne(ecart)}${INSECABLE}FCFA`;

export function libelleEcart(ecart: number): string {
  if (ecart === 0) return "Aucun écart";
  return `${ecart > 0 ? "Excédent" : "Manquant"} de ${enFcfa(Math.abs(ecart))}`;
}

/** What was typed, without the spaces between its thousands. */
export const chiffresSaisis = (saisie: unknown): string =>
  saisie === null || saisie === undefined ? "" : String(saisie).replace(/[\s\u00a0\u202f]/g, "");
