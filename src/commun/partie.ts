import { estCopie } from "./vivant.ts";

declare global {
  interface Element {
    /** Set on a part made by `partieDe`: the data that it was drawn from. */
    quorvelDonnees?: unknown;
  }
  interface HTMLTemplateElement {
    /**
     * Set on the `template` that stands for a part in a hidden copy: the function that draws the part, in case its data
     * have changed.
     */
    quorvelDessin?: () => HTMLElement;
  }
}

/** Draws a part, and keeps its data on the element, so that the refresh can compare them. */
export function dessinerPartie(donnees: unknown, dessiner: () => HTMLElement): HTMLElement {
  const partie = dessiner();
  partie.quorvelDonnees = donnees;
  return partie;
}

/**
 * Draws one part of a screen, such as a card of a long list. The refresh draws it again only if `donnees` have changed,
 * which spares slow phones. The part must depend on `donnees` alone. `zone` is the element that will hold the part; add
 * `zone` to the screen first.
 */
export function partieDe(zone: Element, donnees: unknown, dessiner: () => HTMLElement): HTMLElement {
  if (!zone.isConnected || !estCopie(zone)) return dessinerPartie(donnees, dessiner);
  const gabarit = document.createElement("template");
  gabarit.quorvelDonnees = donnees;
  gabarit.quorvelDessin = dessiner;
  return gabarit;
}
