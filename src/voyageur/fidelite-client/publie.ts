import type { ProgrammeFidelite } from "../../commun/serveur/fidelite.ts";

interface Fidelite {
  /** The page "Ma fidélité" of "Mon espace". It asks the server for its content. */
  page(): HTMLElement;
  /** The loyalty programme, as shown on an establishment's page. */
  encart(programme: ProgrammeFidelite, code?: string): HTMLElement;
}

declare global {
  interface Window {
    QUORVEL_FIDELITE_CLIENT?: Fidelite;
  }
}
