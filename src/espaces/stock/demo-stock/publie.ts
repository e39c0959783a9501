export interface DonneesStock {
  /** Of the articles, in their order. */
  categories: string[];
}

declare global {
  interface Window {
    QUORVEL_STOCK?: DonneesStock;
  }
}
