import { el } from "../../../../commun/elements.ts";
import type { PhotoJointe } from "../../../../commun/photos.ts";

/** Photos that a tap enlarges. `decrire` writes their `alt` texts; photos are numbered from 1. */
export const galerie = (
  photos: readonly PhotoJointe[],
  decrire: (rang: number, nom: string) => string,
): HTMLElement =>
  el(
    "div",
    "photos-galerie technicien-devis-galerie",
    ...photos.map(({ donnees, nom }, rang) => {
      const image = el("img");
      image.src = donnees;
      image.alt = decrire(rang + 1, nom);
      return el("figure", null, image);
    }),
  );
