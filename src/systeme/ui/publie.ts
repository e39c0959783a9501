/** Functions that this script lends to the others: scrolling, room grid, photo viewer, French line breaks. */
interface Comportements {
  /** Stops the page from scrolling under an overlay, until `deverrouiller` has been called for each name. */
  verrouiller(nom: string): void;
  deverrouiller(nom: string): void;
  /** Remembers how far the page of this address is scrolled. Call it before another page is drawn. */
  memoriser(adresse: string): void;
  /**
   * On the way back (to a parent page, or with `revient`), scrolls to where the page was left, if it has hardly
   * changed, and returns true. Else scrolls to the top.
   */
  restaurer(ancienne: string | null | undefined, nouvelle: string, revient?: boolean): boolean;
  estParente(parente: string, enfant: string): boolean;
  ouvrirGrilleChambres(liste: HTMLSelectElement): void;
  /** Returns false when no grid was open. With `rendreFocus` false, the list doesn't get the focus back. */
  fermerGrilleChambres(rendreFocus?: boolean): boolean;
  ouvrirVisionneuse(photo: HTMLImageElement): void;
  /** Returns false when no photo was open. */
  fermerVisionneuse(): boolean;
  /** Text to append, with French line breaks. Call it through `phrase` of `src/commun/elements.ts`. */
  couperEnFrancais(texte: string, balise?: string): (string | HTMLElement)[];
}

declare global {
  interface Window {
    QUORVEL_UI_COMPORTEMENTS?: Comportements;
  }
}
