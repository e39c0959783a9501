import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";

declare global {
  interface Window {
    QUORVEL_DT?: {
      /**
       * Turns a table that the page has built into a data grid, once: `enveloppe` holds the table, gets its tools
       * and comes back. The page replaces the rows of its body whenever it likes.
       */
      activer(enveloppe: HTMLElement, table: HTMLTableElement, options?: OptionsTable): HTMLElement;
    };
  }
}
