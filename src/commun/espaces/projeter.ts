import type {} from "../../donnees/demo-donnees/publie.ts";
import { completer } from "../publier.ts";
import { signaler } from "../signaler.ts";
import type { Catalogue } from "./catalogue.ts";

/** Puts a space's own records into the catalogue, which keeps its lists as they were when that fails. */
export const projeterAuCatalogue = (panne: string, projeter: (D: Catalogue) => void): void =>
  completer("QUORVEL_DEMO", (D) => {
    try {
      projeter(D);
    } catch (cause) {
      signaler(panne, cause);
    }
  });
