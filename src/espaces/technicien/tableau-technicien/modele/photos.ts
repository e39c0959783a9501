import {
  type PhotoJointe,
  TAILLE_PHOTO_MAX,
  TYPES_PHOTO as TYPES_PHOTO_SAISIE,
} from "../../../../commun/photos.ts";
import type { DonneesTechnicien, EtapePhoto, PhotoDepannage } from "../../demo-technicien/publie.ts";
import { entier, TYPES_PHOTO } from "./limites.ts";
import { referencePhoto } from "./registre.ts";
import { texte } from "./textes.ts";

export const PHOTO_REFUSEE = "JPEG, PNG ou WebP de 5 Mo au plus.";

/** Whether a photo just taken can be saved. */
export const photoSaisieValide = ({ nom, type, taille, donnees }: PhotoJointe): boolean =>
  texte(nom) !== "" &&
  TYPES_PHOTO_SAISIE.includes(type) &&
  entier(taille, 1, TAILLE_PHOTO_MAX) &&
  donnees.startsWith(`data:${type}`);

/** Whether a saved photo is valid, and has the expected subject (`etape`). */
export const photoValide = (photo: PhotoDepannage, etape: EtapePhoto): boolean =>
  /^PHO-DEMO-\d{3}$/.test(photo.ref) &&
  texte(photo.nom) !== "" &&
  TYPES_PHOTO.includes(photo.type) &&
  entier(photo.taille, 1, TAILLE_PHOTO_MAX) &&
  /^data:image\//.test(photo.donnees) &&
  photo.etape === etape;

export const estTenue = (photo: PhotoJointe | PhotoDepannage): photo is PhotoDepannage => "ref" in photo;

/** Gives a reference to each new photo. The photos saved before (`tenues`) stay as they are. */
export function retenirPhotos(
  T: DonneesTechnicien,
  photos: readonly (PhotoJointe | PhotoDepannage)[],
  etape: EtapePhoto,
  tenues: readonly PhotoDepannage[] = [],
): PhotoDepannage[] {
  let nouvelles = 0;
  return photos.map((photo) =>
    estTenue(photo)
      ? (tenues.find(({ ref }) => ref === photo.ref) ?? photo)
      : Object.freeze({
          ref: referencePhoto(T, nouvelles++),
          nom: texte(photo.nom),
          type: photo.type,
          taille: photo.taille,
          donnees: photo.donnees,
          etape,
        }),
  );
}
