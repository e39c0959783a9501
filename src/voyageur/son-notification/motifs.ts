/** Frequency in hertz, start and length in seconds. */
type Note = readonly [frequence: number, debut: number, duree: number];

export const TYPES = ["info", "alerte", "succes"] as const;

export type TypeSon = (typeof TYPES)[number];

export const MOTIFS: Readonly<Record<TypeSon, readonly Note[]>> = {
  /** News that asks for nothing, such as an order in preparation. */
  info: [
    [880, 0, 0.32],
    [1174.66, 0.14, 0.32],
    [1567.98, 0.28, 0.55],
  ],
  /** Something to act on: a code to read out, a refusal. */
  alerte: [
    [1318.51, 0, 0.22],
    [987.77, 0.16, 0.22],
    [1318.51, 0.32, 0.22],
    [987.77, 0.48, 0.45],
  ],
  /** A confirmation. */
  succes: [
    [1046.5, 0, 0.25],
    [1318.51, 0.12, 0.25],
    [1567.98, 0.24, 0.25],
    [2093, 0.36, 0.6],
  ],
};
