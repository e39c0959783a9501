import { textes } from "./lecture.ts";
import { ecrire, lireObjet } from "./stockage.ts";

const CLE = "quorvel-client-sejours-connus";
/** More stays than anyone has to come: older ones are forgotten. */
const GARDES = 100;

/** References of the stays that the traveller has been told of, or has read about, on this phone. */
export const sejoursConnus = (): string[] => textes(lireObjet(CLE).references);

/** To be called by whatever shows a stay: a booking like this one is another room from then on. */
export function noterConnus(...references: readonly string[]): void {
  const connus = sejoursConnus();
  const neufs = references.filter((reference) => !connus.includes(reference));
  if (neufs.length > 0) ecrire(CLE, JSON.stringify({ references: [...connus, ...neufs].slice(-GARDES) }));
}
