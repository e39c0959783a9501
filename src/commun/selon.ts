/** Draws an element that shows an answer, perhaps before the answer has come. Made by `selonReponse`. */
export type Selon<T> = <E extends HTMLElement>(dessiner: (lu: T | null) => E) => E;

/** Draws `connu`. With `attendu`, draws null first, then the answer, unless that is null. */
export const selonReponse =
  <T>(connu: T, attendu?: Promise<T | null> | null): Selon<T> =>
  (dessiner) => {
    const element = dessiner(attendu ? null : connu);
    attendu?.then((recu) => recu && element.replaceWith(dessiner(recu)));
    return element;
  };
