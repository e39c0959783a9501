/** What overlays and screens share: the page that stops scrolling, the place in a page, room grid and photos. */
interface Comportements {
  /** Holds the page still under an overlay, until every name taken is released. A name is held once. */
  verrouiller(nom: string): void;
  deverrouiller(nom: string): void;
  /** Keeps the place in the page of the address being left. */
  memoriser(adresse: string): void;
  /** Scrolls the new page to where it was left, on the way back (to a parent page at least); else to its top. */
  restaurer(ancienne: string | null | undefined, nouvelle: string, revient?: boolean): boolean;
  estParente(parente: string, enfant: string): boolean;
  ouvrirGrilleChambres(liste: HTMLSelectElement): void;
  /** Tells whether there was one to close; with false, the list does not get the focus back. */
  fermerGrilleChambres(rendreFocus?: boolean): boolean;
  ouvrirVisionneuse(photo: HTMLImageElement): void;
  /** Tells whether there was one to close. */
  fermerVisionneuse(): boolean;
  /** What `phrase` of `src/commun/elements.ts` gives. */
  couperEnFrancais(texte: string, balise?: string): (string | HTMLElement)[];
}

declare global {
  interface Window {
    QUORVEL_UI_COMPORTEMENTS?: Comportements;
  }
}
