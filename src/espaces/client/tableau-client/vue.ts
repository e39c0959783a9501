import type { ContexteAccueilClient } from "../../../commun/espaces/contexte.ts";
import type { DonneesClient } from "../demo-client/publie.ts";
import type { SyntheseClient } from "./publie.ts";

/** Data of the home page while it is shown. */
export interface VueAccueil {
  ctx: ContexteAccueilClient;
  C: DonneesClient;
  /** False while the account's stays are not known: their figures then read "Non disponible". */
  chiffree: boolean;
  /** Figures of the whole history. */
  tout: SyntheseClient;
  /** Figures of the chosen period. Another choice replaces them: read `vue.periode` each time, never keep a copy. */
  periode: SyntheseClient;
}
