import type { EcransStock } from "../../../commun/espaces/ecrans.ts";
import type { tableauStock } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_STOCK?: ReturnType<typeof tableauStock> & Partial<EcransStock>;
  }
}
