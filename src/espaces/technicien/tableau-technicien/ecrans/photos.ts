import { el } from "../../../../commun/elements.ts";
import { type ZonePhotos, zonePhotos } from "../../../../commun/formulaires/photos.ts";
import { dessinerIcone } from "../../../../commun/icone.ts";
import { type PhotoJointe, refusPhoto, TAILLE_PHOTO_MAX, TYPES_PHOTO } from "../../../../commun/photos.ts";
import { corbeille } from "../../../../commun/traces.ts";
import { PHOTOS_MAX } from "../modele/limites.ts";

interface OptionsZone {
  parent: HTMLElement;
  /** The `id` of each element is `base`, then the element's name, then `sfx`. */
  base: string;
  sfx?: string;
  /** The form's own list, changed in place. */
  photos: PhotoJointe[];
  /** Subject of the photos, written after "Photo 2": "de la panne", say. */
  alt: string;
}

const MO = 1024 * 1024;

const refuser = (fichier: File): string | null =>
  TYPES_PHOTO.includes(fichier.type) && fichier.size > TAILLE_PHOTO_MAX
    ? `${fichier.name} : ${Math.round(fichier.size / MO)} Mo, au-delà de 5 Mo.`
    : refusPhoto(fichier);

/** Adds to `parent` the buttons and the gallery for photos of a fault, of a quote or of finished works. */
export function zonePhotosDepannage({ parent, base, sfx = "", photos, alt }: OptionsZone): ZonePhotos {
  const zone = zonePhotos({
    photos,
    max: PHOTOS_MAX,
    id: (partie) => `${base}-${partie}${sfx}`,
    sujet: alt,
    suite: ".",
    refuser,
    legende: ({ nom, taille }) => `${nom} · ${Math.max(1, Math.round(taille / 1024))} Ko`,
    retirer: () => dessinerIcone(corbeille, 16),
  });
  parent.append(...zone.noeuds);
  return zone;
}

/** Fields in a `fieldset`, under a title. */
export function groupeNomme(titre: string, ...contenu: readonly (Node | string | null)[]): HTMLElement {
  const legende = el("legend", "etiquette", titre);
  return el("fieldset", "groupe technicien-groupe", legende, ...contenu);
}
