import { textes } from "./lecture.ts";
import { ecrire, lireObjet } from "./stockage.ts";

const CLE = "quorvel-client-sejours-connus";
/** How many stays are remembered. Older ones are forgotten. */
const GARDES = 100;

/** References of the stays that the traveller has already seen on this phone. */
export const sejoursConnus = (): string[] => textes(lireObjet(CLE).references);

/**
 * Remembers that the traveller has seen these stays. Call it wherever a stay is shown: it is then never mistaken for a
 * new booking whose answer was lost.
 */
export function noterConnus(...references: readonly string[]): void {
  const connus = sejoursConnus();
  const neufs = references.filter((reference) => !connus.includes(reference));
  if (neufs.length > 0) ecrire(CLE, JSON.stringify({ references: [...connus, ...neufs].slice(-GARDES) }));
}
