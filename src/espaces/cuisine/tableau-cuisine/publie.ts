import type { tableauCuisine } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_CUISINE?: ReturnType<typeof tableauCuisine>;
  }
}
