/** A version that left and whose answer hasn't come. */
export interface Perdue<T> {
  cle: string;
  contenu: string;
  trace: Trace<T>;
}

/** What is remembered of one request from its first try until it is over. */
export interface Tentative<T> {
  /** Key of the next new request, empty when one is to be drawn; a lost one that is sent again keeps its own. */
  cle: string;
  perdue: Perdue<T> | null;
}

/** Where the server shows what became of a request. */
export interface Trace<T> {
  route: string;
  /** What the request did there, or null when it never got through or can't be told from earlier ones. */
  trouver(data: unknown): T | null;
  /** The same, from the answer to another version sent under its key: the server gives the first one's again. */
  reconnaitre?(data: unknown): T | null;
}

export const nouvelleTentative = <T>(): Tentative<T> => ({ cle: "", perdue: null });

/** The form has changed: the next sending is a new request. A lost one keeps its key, to be found by. */
export function changerCle(tentative: Tentative<unknown>): void {
  tentative.cle = "";
}

/** Whatever became of the last try, the next one has a key of its own. */
export function oublierCle(tentative: Tentative<unknown>): void {
  changerCle(tentative);
  if (tentative.perdue) tentative.perdue.cle = "";
}
