/** Draws what tells an answer: without it while it is not known, and again when it is. */
export type Selon<T> = <E extends HTMLElement>(dessiner: (lu: T | null) => E) => E;

/** `attendu` is the answer to come, null when it can't be had; without one, what is known is all there is. */
export const selonReponse =
  <T>(connu: T, attendu?: Promise<T | null> | null): Selon<T> =>
  (dessiner) => {
    const element = dessiner(attendu ? null : connu);
    attendu?.then((recu) => recu && element.replaceWith(dessiner(recu)));
    return element;
  };
