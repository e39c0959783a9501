import { type Objet, objet, siObjet } from "./lecture.ts";

/**
 * Key of the profile photo. The profile's script stores it; `client-app` erases it when the session ends, even if that
 * script hasn't loaded.
 */
export const CLE_PHOTO = "quorvel-client-photo";

/** Key of the last known state of each stay, by reference. */
export const CLE_SUIVI = "quorvel-client-suivi";

/** Reads a value from `localStorage`; null: there is none, or the phone blocks the storage. */
export function lire(cle: string): string | null {
  try {
    return localStorage.getItem(cle);
  } catch {
    return null;
  }
}

/** Writes a value into `localStorage`; null removes it. Returns whether the phone has accepted. */
export function ecrire(cle: string, valeur: string | null): boolean {
  try {
    if (valeur === null) localStorage.removeItem(cle);
    else localStorage.setItem(cle, valeur);
    return true;
  } catch {
    return false;
  }
}

/** Reads a stored JSON record; null: there is none, or it can't be read. */
export function trouverObjet(cle: string): Objet | null {
  try {
    return siObjet(JSON.parse(lire(cle) ?? "null"), (lu) => lu);
  } catch {
    return null;
  }
}

/** Like `trouverObjet`, but returns an empty record instead of null. */
export const lireObjet = (cle: string): Objet => trouverObjet(cle) ?? objet(null);
