export interface FiltreTable {
  /** End of the identifier of the filter's list. */
  id: string;
  libelle: string;
  /** The column it looks at, from 0. */
  col: number;
  options: string[];
  /** The cell equals the value chosen; otherwise it contains it. */
  exact?: boolean;
}

export interface OptionsTable {
  /** Sorting only: every row stays shown. */
  simple?: boolean;
  /** Rows on a page; 10 when absent. */
  taille?: number;
  /** The search field alone, and every row on one page. */
  rechercheSeule?: boolean;
  filtres?: FiltreTable[];
}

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
