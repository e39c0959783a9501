import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import type { mettreEnTexte } from "./texte.ts";

declare global {
  interface Window {
    QUORVEL_DT?: {
      /**
       * Makes a table sortable and searchable: adds the controls to `enveloppe`, which holds the table, and returns it.
       * Call it once: rows that the page replaces later are noticed.
       */
      activer(enveloppe: HTMLElement, table: HTMLTableElement, options?: OptionsTable): HTMLElement;
      /** Prepares a row to be read as sentences on a phone. */
      mettreEnTexte: typeof mettreEnTexte;
    };
  }
}
