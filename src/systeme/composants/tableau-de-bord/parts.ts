import type { SegmentGraphique } from "../../../commun/espaces/composants.ts";

export function total(segments: readonly SegmentGraphique[]): number {
  return segments.reduce((somme, { valeur }) => somme + valeur, 0);
}

/** Exact percentage of `sur` that `valeur` makes; 0 when `sur` is 0. */
export function part(valeur: number, sur: number): number {
  return sur > 0 ? (valeur * 100) / sur : 0;
}

/** Rounded percentage. The parts of a whole are rounded one by one: their sum may not be 100. */
export function pourcentage(valeur: number, sur: number): number {
  return Math.round(part(valeur, sur));
}

/**
 * Colour class of a segment, from its `serie`, else from its rank. For the first colour, write 6: a `serie` of 0 counts
 * as absent.
 */
export function classeSerie(segment: SegmentGraphique, rang: number): string {
  return `tb-serie-${((segment.serie || rang) % 6) + 1}`;
}

/** Text that screen readers say in place of a chart. */
export function lecture(
  titre: string,
  segments: readonly SegmentGraphique[],
  valeur: (segment: SegmentGraphique) => string | number = (segment) => segment.valeur,
): string {
  return `${titre} : ${segments.map((segment) => `${segment.libelle} ${valeur(segment)}`).join(", ")}`;
}
