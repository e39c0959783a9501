import { E } from "../etat.ts";

/** Ends the map of the search around the phone, so that there is one at most. */
export function detruireCarte(): void {
  const carte = E.carte;
  E.carte = null;
  try {
    carte?.detruire();
  } catch {
    // It is off the screen already.
  }
}
