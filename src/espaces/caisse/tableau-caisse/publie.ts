import type { tableauCaisse } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_CAISSE?: ReturnType<typeof tableauCaisse>;
  }
}
