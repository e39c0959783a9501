import { TYPES_PHOTO as TYPES_PHOTO_SAISIE } from "../../../../commun/photos.ts";
import { texte } from "./textes.ts";

/** Highest price of one unit in a quote, in whole francs. */
export const PRIX_MAX = 10_000_000;
export const QTE_MAX = 999;
export const LIGNES_MAX = 30;
export const TOTAL_MAX = 1_000_000_000;
export const PHOTOS_MAX = 6;
export const PIECES_MAX = 10;

/** SVG is the type of the demonstration's drawings, which stand for photos. */
export const TYPES_PHOTO: readonly string[] = [...TYPES_PHOTO_SAISIE, "image/svg+xml"];

/** Least and most characters of each text typed, without the spaces around it. */
export const BORNES = {
  endroit: [2, 80],
  motif: [5, 200],
  resume: [10, 1000],
  diagnostic: [10, 500],
  cause: [5, 300],
  travaux: [10, 500],
  observations: [5, 500],
  designation: [2, 80],
  description: [10, 500],
} as const satisfies Readonly<Record<string, readonly [min: number, max: number]>>;

export function texteValide(cle: keyof typeof BORNES, valeur: unknown): boolean {
  const [min, max] = BORNES[cle];
  const { length } = texte(valeur);
  return length >= min && length <= max;
}

export const entier = (valeur: unknown, min: number, max: number): valeur is number =>
  typeof valeur === "number" && Number.isInteger(valeur) && valeur >= min && valeur <= max;

/** Error message about a typed reason. null: the reason is right. `vide` is the message for a missing reason. */
export function erreurMotif(motif: unknown, vide: string): string | null {
  const { length } = texte(motif);
  const [min, max] = BORNES.motif;
  if (length === 0) return vide;
  if (length < min) return `Motif trop court : ${min} caractères au moins.`;
  return length > max ? `Motif trop long : ${max} caractères au plus.` : null;
}
