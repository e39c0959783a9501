import type { tableauStock } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_STOCK?: ReturnType<typeof tableauStock>;
  }
}
