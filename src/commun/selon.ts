/** Draws an element, and draws it again when a late answer comes. Made by `selonReponse`. */
export type Selon<T> = <E extends HTMLElement>(dessiner: (lu: T | null) => E) => E;

/**
 * Returns a function that draws an element from `connu`. With `attendu`, it draws the element from null first, then
 * again from the answer, if there is one.
 */
export const selonReponse =
  <T>(connu: T, attendu?: Promise<T | null> | null): Selon<T> =>
  (dessiner) => {
    const element = dessiner(attendu ? null : connu);
    attendu?.then((recu) => recu && element.replaceWith(dessiner(recu)));
    return element;
  };
