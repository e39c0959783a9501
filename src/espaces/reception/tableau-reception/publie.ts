import type { tableauReception } from "./tableau.ts";

declare global {
  interface Window {
    QUORVEL_TABLEAU_RECEPTION?: ReturnType<typeof tableauReception>;
  }
}
