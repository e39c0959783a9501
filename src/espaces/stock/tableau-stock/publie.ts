import type { EcransStock } from "../../../commun/espaces/ecrans.ts";
import type { ModeleStock } from "../../../commun/espaces/modeles.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_STOCK?: Partial<EcransStock & ModeleStock>;
  }
}
