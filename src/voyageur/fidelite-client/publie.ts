import type { ProgrammeFidelite } from "../../commun/serveur/fidelite.ts";

interface Fidelite {
  /** The personal space's page "Ma fidélité", which fills itself. */
  page(): HTMLElement;
  /** The programme as an establishment's page presents it. */
  encart(programme: ProgrammeFidelite, code?: string): HTMLElement;
}

declare global {
  interface Window {
    QUORVEL_FIDELITE_CLIENT?: Fidelite;
  }
}
