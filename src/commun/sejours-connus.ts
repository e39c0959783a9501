import { textes } from "./lecture.ts";
import { ecrire, lireObjet } from "./stockage.ts";

const CLE = "quorvel-client-sejours-connus";
/** More stays than anyone has to come: older ones are forgotten. */
const GARDES = 100;

/** Every script has its own copy of this file, and the phone's storage may be full: the page holds them too. */
const page = (): Element & { quorvelConnus?: string[] } => document.documentElement;

/** References of the stays that the traveller has been told of, or has read about, on this phone. */
export const sejoursConnus = (): string[] => page().quorvelConnus ?? textes(lireObjet(CLE).references);

/** To be called by whatever shows a stay: a booking like this one is another room from then on. */
export function noterConnus(...references: readonly string[]): void {
  const connus = sejoursConnus();
  const neufs = references.filter((reference) => reference && !connus.includes(reference));
  if (neufs.length === 0) return;
  const tous = [...connus, ...neufs].slice(-GARDES);
  page().quorvelConnus = tous;
  ecrire(CLE, JSON.stringify({ references: tous }));
}
