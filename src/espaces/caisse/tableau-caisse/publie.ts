import type { EcransCaisse } from "../../../commun/espaces/ecrans.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_CAISSE?: Partial<EcransCaisse>;
  }
}
