import { type Objet, objet } from "./lecture.ts";

/** The profile's script keeps it, and the session's end forgets it, whether that script has come or not. */
export const CLE_PHOTO = "quorvel-client-photo";

/** What the follow-up has seen of each stay, by its reference. */
export const CLE_SUIVI = "quorvel-client-suivi";

/** The device's storage may be full, blocked or absent: reading then gives nothing and writing is lost. */
export function lire(cle: string): string | null {
  try {
    return localStorage.getItem(cle);
  } catch {
    return null;
  }
}

/** Nothing removes the key. Answers whether the device took it. */
export function ecrire(cle: string, valeur: string | null): boolean {
  try {
    if (valeur === null) localStorage.removeItem(cle);
    else localStorage.setItem(cle, valeur);
    return true;
  } catch {
    return false;
  }
}

/** A stored JSON record; anything else that is stored there reads as an empty one. */
export function lireObjet(cle: string): Objet {
  try {
    return objet(JSON.parse(lire(cle) ?? "null"));
  } catch {
    return objet(null);
  }
}
