/** The value in the middle: a machine that is busy elsewhere for a moment doesn't move it. */
export const mediane = (valeurs: readonly number[]): number =>
  [...valeurs].sort((une, autre) => une - autre)[valeurs.length >> 1] ?? Number.NaN;
