import type { tableauTechnicien } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_TECHNICIEN?: ReturnType<typeof tableauTechnicien>;
  }
}
