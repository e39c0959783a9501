import { chargerImage, lireFichier } from "./images.ts";

/** A photo attached to a form of a workspace, kept in memory. */
export interface PhotoJointe {
  /** Name of the file. */
  nom: string;
  type: string;
  /** Size in bytes. */
  taille: number;
  /** The picture as a data address. */
  donnees: string;
}

export const TYPES_PHOTO: readonly string[] = ["image/jpeg", "image/png", "image/webp"];
export const TAILLE_PHOTO_MAX = 5 * 1024 * 1024;

/** Returns why a chosen file can't be attached; null: it can. */
export function refusPhoto({ name, type, size }: File): string | null {
  if (!TYPES_PHOTO.includes(type)) return `${name} : format non admis (JPEG, PNG ou WebP).`;
  if (size > TAILLE_PHOTO_MAX) return `${name} : au-delà de 5 Mo.`;
  // Phones read an empty file without any error.
  return size === 0 ? illisible(name) : null;
}

export const illisible = (nom: string): string => `${nom} : lecture impossible.`;

/** Reads a photo. Rejects if the phone can't read or show it, so that a damaged one can be taken again at once. */
export async function lirePhoto(fichier: File): Promise<PhotoJointe> {
  const { name: nom, type, size: taille } = fichier;
  const donnees = await lireFichier(fichier);
  await chargerImage(donnees, illisible(nom));
  return { nom, type, taille, donnees };
}

/** Whether the picture is of an accepted type and size. */
export const imageValide = (photo: Omit<PhotoJointe, "nom"> | null | undefined): boolean =>
  TYPES_PHOTO.includes(photo?.type ?? "") &&
  (photo?.taille ?? 0) > 0 &&
  (photo?.taille ?? 0) <= TAILLE_PHOTO_MAX &&
  /^data:image\/(jpeg|png|webp);base64,/.test(photo?.donnees ?? "");

/** Whether a photo has a name, and passes `imageValide`. */
export const photoValide = (photo: PhotoJointe | null | undefined): boolean =>
  Boolean(photo?.nom) && imageValide(photo);
