import { pourVoyageur } from "../configuration.ts";
import { completer } from "../publier.ts";
import { signaler } from "../signaler.ts";
import type { Catalogue } from "./catalogue.ts";

/**
 * Writes the records of a workspace into the catalogue when the catalogue is first read. If that fails, the console
 * says so (`panne`) and the catalogue stays as it was. Does nothing on travellers' phones, which never open the staff's
 * workspaces.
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
