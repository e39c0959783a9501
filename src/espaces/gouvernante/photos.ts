import { el } from "../../commun/elements.ts";
import { type ZonePhotos, zonePhotos } from "../../commun/formulaires/photos.ts";
import type { PhotoJointe } from "../../commun/photos.ts";
import { PHOTOS_MAX } from "./modele/photos.ts";

interface Textes {
  /** Start of every `id`. */
  base?: string;
  libelle?: string;
  /** Subject of the photos, written after "Photo 2". */
  sujet?: string;
}

/**
 * Adds to `parent` the buttons that take photos or choose them in the gallery. The photos go into the list `photos`.
 */
export function zonePhotosRemise(
  parent: HTMLElement,
  photos: PhotoJointe[],
  {
    base = "gouvernante-controle",
    libelle = "Photos de la zone à nettoyer (facultatives)",
    sujet = "de la zone à nettoyer",
  }: Textes = {},
): ZonePhotos {
  const zone = zonePhotos({
    photos,
    max: PHOTOS_MAX,
    id: (partie) => `${base}-${partie}`,
    sujet,
    suite: " · JPEG, PNG ou WebP, 5 Mo au plus",
  });
  parent.append(el("p", "etiquette", libelle), ...zone.noeuds);
  return zone;
}
