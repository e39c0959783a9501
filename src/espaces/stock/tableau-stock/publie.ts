import type { EcransStock } from "../../../commun/espaces/ecrans.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_STOCK?: Partial<EcransStock>;
  }
}
