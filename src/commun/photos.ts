import { chargerImage, lireFichier } from "./images.ts";

/** A photo that a workspace's form holds in memory. */
export interface PhotoJointe {
  /** Of the file. */
  nom: string;
  type: string;
  /** In bytes. */
  taille: number;
  /** The picture as a data address. */
  donnees: string;
}

export const TYPES_PHOTO: readonly string[] = ["image/jpeg", "image/png", "image/webp"];
export const TAILLE_PHOTO_MAX = 5 * 1024 * 1024;

/** Why a chosen file can't be attached, or null when it can. */
export function refusPhoto({ name, type, size }: File): string | null {
  if (!TYPES_PHOTO.includes(type)) return `${name} : format non admis (JPEG, PNG ou WebP).`;
  if (size > TAILLE_PHOTO_MAX) return `${name} : au-delà de 5 Mo.`;
  // The phone "reads" an empty file without an error.
  return size === 0 ? illisible(name) : null;
}

export const illisible = (nom: string): string => `${nom} : lecture impossible.`;

/** Rejects when the phone can't read the file, or can't show it: a damaged photo is taken again while there is time. */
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

/** Whether a photo is one that a form could have attached. */
export const photoValide = (photo: PhotoJointe | null | undefined): boolean =>
  Boolean(photo?.nom) && imageValide(photo);
