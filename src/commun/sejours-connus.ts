import { textes } from "./lecture.ts";
import { ecrire, lireObjet } from "./stockage.ts";

const CLE = "quorvel-client-sejours-connus";
/** How many stays are remembered. Older ones are forgotten. */
const GARDES = 100;

/**
 * The page keeps the references too, on its root element: each script has its own copy of this file, and the phone's
 * storage may be full.
 */
const page = (): Element & { quorvelConnus?: string[] } => document.documentElement;

/** References of the stays that the traveller has already seen on this phone. */
export const sejoursConnus = (): string[] => page().quorvelConnus ?? textes(lireObjet(CLE).references);

/**
 * Remembers that the traveller has seen these stays. Call it wherever a stay is shown: it is then never mistaken for a
 * new booking whose answer was lost.
 */
export function noterConnus(...references: readonly string[]): void {
  const connus = sejoursConnus();
  const neufs = references.filter((reference) => reference && !connus.includes(reference));
  if (neufs.length === 0) return;
  const tous = [...connus, ...neufs].slice(-GARDES);
  page().quorvelConnus = tous;
  ecrire(CLE, JSON.stringify({ references: tous }));
}
