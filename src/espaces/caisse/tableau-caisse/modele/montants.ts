import { montant } from "../../../../commun/argent.ts";
import { INSECABLE, milliers } from "../../../../commun/typographie.ts";

/** "+2 500", "−2 500" with a real minus sign, or "0". */
export const ecartSigne = (ecart: number): string =>
  ecart === 0 ? "0" : `${ecart > 0 ? "+" : "−"}${milliers(Math.abs(ecart))}`;

export const ecartEnFcfa = (ecart: number): string => `${ecartSigne(ecart)}${INSECABLE}FCFA`;

export function libelleEcart(ecart: number): string {
  if (ecart === 0) return "Aucun écart";
  return `${ecart > 0 ? "Excédent" : "Manquant"} de ${montant(Math.abs(ecart))}`;
}

/** The amount as typed, without the spaces between thousands. */
export const chiffresSaisis = (saisie: unknown): string =>
  saisie === null || saisie === undefined ? "" : String(saisie).replace(/[\s\u00a0\u202f]/g, "");
