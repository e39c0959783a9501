import type { Briques, Composants, PastillesListe } from "../../commun/espaces/composants.ts";

declare global {
  interface Window {
    QUORVEL_UI?: Composants;
    QUORVEL_A?: Briques;
  }
  interface HTMLSelectElement {
    aPastilles?: PastillesListe;
  }
}
