import type { EcransCuisine } from "../../../commun/espaces/ecrans.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_CUISINE?: Partial<EcransCuisine>;
  }
}
