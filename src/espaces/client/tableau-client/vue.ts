import type { ContexteAccueilClient } from "../../../commun/espaces/contexte.ts";
import type { DonneesClient } from "../demo-client/publie.ts";
import type { SyntheseClient } from "./publie.ts";

/** What the home shows, for as long as it is shown. */
export interface VueAccueil {
  ctx: ContexteAccueilClient;
  C: DonneesClient;
  /** False while the account's stays are not known: no figure is then shown. */
  chiffree: boolean;
  /** Over the whole history. */
  tout: SyntheseClient;
  /** Over the period chosen: replaced at each choice, so read when it is needed. */
  periode: SyntheseClient;
}
