/** A request that was sent, but whose answer never came. */
export interface Perdue<T> {
  cle: string;
  contenu: string;
  trace: Trace<T>;
}

/** What `envoyerUneFois` remembers of a request until it has succeeded. */
export interface Tentative<T> {
  /** `Idempotency-Key` of the next new request; empty: no key has been made yet. A lost request keeps its own key. */
  cle: string;
  perdue: Perdue<T> | null;
}

/** How to find out on the server whether a request has succeeded. */
export interface Trace<T> {
  route: string;
  /**
   * Finds what the request has created, in the answer of `route`. null: it isn't there, or can't be told from older
   * records.
   */
  trouver(data: unknown): T | null;
  /**
   * Finds what the lost request has created, in the answer to a changed request. If both were sent with the same key,
   * the server repeats its first answer.
   */
  reconnaitre?(data: unknown): T | null;
}

export const nouvelleTentative = <T>(): Tentative<T> => ({ cle: "", perdue: null });

/**
 * Forgets the key, so that the next request gets a new one. Call it when the form has changed. A lost request keeps its
 * own key in `perdue`: if it is sent again unchanged, the server recognises it.
 */
export function changerCle(tentative: Tentative<unknown>): void {
  tentative.cle = "";
}

/** Gives the next request a new key, even if it repeats a lost one. */
export function oublierCle(tentative: Tentative<unknown>): void {
  changerCle(tentative);
  if (tentative.perdue) tentative.perdue.cle = "";
}
