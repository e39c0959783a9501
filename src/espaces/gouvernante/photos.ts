import type { OptionsPhotos } from "../../commun/formulaires/photos.ts";
import { PHOTOS_MAX } from "./modele/photos.ts";

/** What the photo zones of the governess and of the found objects have in common. */
export const optionsPhotos = (base: string, sujet: string): Omit<OptionsPhotos, "photos"> => ({
  max: PHOTOS_MAX,
  id: (partie) => `${base}-${partie}`,
  sujet,
  suite: " · JPEG, PNG ou WebP, 5 Mo au plus",
});
