import { type PhotoJointe, photoValide } from "../../../commun/photos.ts";

/** Highest number of photos for one return to cleaning, or for one found object. */
export const PHOTOS_MAX = 4;

export const PHOTOS_INVALIDES = `Photos invalides : JPEG, PNG ou WebP, 5 Mo et ${PHOTOS_MAX} photos au plus.`;

export const photosValides = (photos: readonly PhotoJointe[]): boolean =>
  photos.length <= PHOTOS_MAX && photos.every(photoValide);

export const copiePhoto = ({ nom, type, taille, donnees }: PhotoJointe): PhotoJointe => ({
  nom,
  type,
  taille,
  donnees,
});
