import { INSECABLE, milliers } from "./typographie.ts";

/** Whole francs CFA, as the traveller's screens write them. */
export function montant(somme: number): string {
  return `${milliers(somme)}${INSECABLE}FCFA`;
}
