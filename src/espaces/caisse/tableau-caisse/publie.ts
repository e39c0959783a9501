import type { EcransCaisse } from "../../../commun/espaces/ecrans.ts";
import type { ModeleCaisse } from "../../../commun/espaces/modeles.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_CAISSE?: Partial<EcransCaisse & ModeleCaisse>;
  }
}
