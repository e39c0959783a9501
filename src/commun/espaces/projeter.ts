import { pourVoyageur } from "../configuration.ts";
import { completer } from "../publier.ts";
import { signaler } from "../signaler.ts";
import type { Catalogue } from "./catalogue.ts";

/**
 * Puts a space's own records into the catalogue, which keeps its lists as they were when that fails. Travellers never
 * open the staff's spaces: their phones don't work them out.
 */
export function projeterAuCatalogue(panne: string, projeter: (D: Catalogue) => void): void {
  completer("QUORVEL_DEMO", (D) => {
    if (pourVoyageur()) return;
    try {
      projeter(D);
    } catch (cause) {
      signaler(panne, cause);
    }
  });
}
