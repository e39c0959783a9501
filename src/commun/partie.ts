import { estCopie } from "./vivant.ts";

declare global {
  interface Element {
    /** On a part of a screen that follows from its data alone: those data. */
    quorvelDonnees?: unknown;
  }
  interface HTMLTemplateElement {
    /** On what stands for such a part in a copy: draws it, should the refresh have news for it. */
    quorvelDessin?: () => HTMLElement;
  }
}

/** A part as it is shown, with the data that it was drawn from. */
export function dessinerPartie(donnees: unknown, dessiner: () => HTMLElement): HTMLElement {
  const partie = dessiner();
  partie.quorvelDonnees = donnees;
  return partie;
}

/**
 * A card, a section: a part of a screen that looks the same as long as its data do. `zone`, where it will stand, is
 * already in the screen. A refresh draws again only the parts whose data have changed, so that a long list costs a slow
 * phone next to nothing.
 */
export function partieDe(zone: Element, donnees: unknown, dessiner: () => HTMLElement): HTMLElement {
  if (!zone.isConnected || !estCopie(zone)) return dessinerPartie(donnees, dessiner);
  const absente = document.createElement("template");
  absente.quorvelDonnees = donnees;
  absente.quorvelDessin = dessiner;
  return absente;
}
