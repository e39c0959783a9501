import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import type { mettreEnTexte } from "./texte.ts";

declare global {
  interface Window {
    QUORVEL_DT?: {
      /**
       * Turns a table that the page has built into a data grid, once: `enveloppe` holds the table, gets its tools
       * and comes back. The page replaces the rows of its body whenever it likes.
       */
      activer(enveloppe: HTMLElement, table: HTMLTableElement, options?: OptionsTable): HTMLElement;
      /** Lent to the tables of every space. */
      mettreEnTexte: typeof mettreEnTexte;
    };
  }
}
