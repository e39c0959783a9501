import type { Catalogue } from "../../commun/espaces/catalogue.ts";
import type { MatriceDroits } from "../../commun/espaces/droits.ts";

declare global {
  interface Window {
    QUORVEL_DEMO?: Catalogue;
    QUORVEL_DROITS?: MatriceDroits;
  }
}
