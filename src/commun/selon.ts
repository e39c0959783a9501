/** Draws an element, and draws it again when a late answer comes. Made by `selonReponse`. */
export type Selon<T> = <E extends HTMLElement>(dessiner: (lu: T | null) => E) => E;

/**
 * Returns a function that draws `connu`. With `attendu`, it first draws null, then the answer, unless that is null too.
 */
export const selonReponse =
  <T>(connu: T, attendu?: Promise<T | null> | null): Selon<T> =>
  (dessiner) => {
    const element = dessiner(attendu ? null : connu);
    attendu?.then((recu) => recu && element.replaceWith(dessiner(recu)));
    return element;
  };
