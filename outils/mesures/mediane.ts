/** The middle value: unlike an average, it doesn't move when the machine is busy for a moment. */
export const mediane = (valeurs: readonly number[]): number =>
  [...valeurs].sort((une, autre) => une - autre)[valeurs.length >> 1] ?? Number.NaN;
