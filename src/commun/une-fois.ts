import { outils } from "./coque.ts";
import { enPanne } from "./serveur/reponse.ts";
import { NON_ABOUTIE } from "./textes.ts";

/**
 * Requests that must not be carried out twice. When an answer is lost, the server may have done what was asked:
 * - the same thing goes out again under the same key, by which the server knows it;
 * - before anything else leaves, or the same thing whose key is forgotten, the server is asked whether the lost one got
 *   through;
 * - it is asked too when it refuses a new try: the first may have succeeded.
 */

/** A version that left and whose answer hasn't come. */
interface Perdue<T> {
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

export interface Requete<T> {
  route: string;
  corps: object;
  /** Draws a key. */
  cle?: () => string;
  /** Without one, nothing is lost by doing it twice. */
  trace?: Trace<T>;
  /** Said when no answer comes, and when a refusal gives no reason. */
  injoignable: string;
  refus?: string;
  /** Whether the traveller is still there to see the success: until then the request isn't over. */
  suivie?: () => boolean;
}

export type Issue<T> =
  | { etat: "acceptee"; data: unknown }
  /** An earlier try had got through. When it was another version, `changee`, this one hasn't left the phone. */
  | { etat: "retrouvee"; trouvee: T; changee: boolean }
  | { etat: "refusee"; message: string; http?: number };

export const nouvelleTentative = <T>(): Tentative<T> => ({ cle: "", perdue: null });

/** What is asked has changed: it is another request. What was lost keeps its key, to be found by. */
export function changerCle(tentative: Tentative<unknown>): void {
  tentative.cle = "";
}

/** Whatever became of the last try, the next one has a key of its own. */
export function oublierCle(tentative: Tentative<unknown>): void {
  changerCle(tentative);
  if (tentative.perdue) tentative.perdue.cle = "";
}

/** The last try of each request, until its answer has come. */
const enCours = new WeakMap<object, Promise<unknown>>();

/**
 * One try. Whoever has left a form and come back may send it again before the first answer: only that answer tells
 * whether it is the same.
 */
export function envoyerUneFois<T>(tentative: Tentative<T>, requete: Requete<T>): Promise<Issue<T>> {
  const partir = () => envoyer(tentative, requete);
  const issue = enCours.get(tentative)?.then(partir, partir) ?? partir();
  enCours.set(tentative, issue);
  return issue;
}

async function envoyer<T>(tentative: Tentative<T>, requete: Requete<T>): Promise<Issue<T>> {
  const { route, corps, trace, injoignable, refus = NON_ABOUTIE } = requete;
  const { appeler } = outils();
  const contenu = JSON.stringify([route, corps]);
  const refuser = (reponse: { message?: string; http?: number } | null): Issue<T> => ({
    etat: "refusee",
    message: reponse ? reponse.message || refus : injoignable,
    http: reponse?.http,
  });
  const clore = () => Object.assign(tentative, nouvelleTentative());
  /** Asks what became of the lost version: an issue ends this try, null means that it never got through. */
  const relire = async ({ trace, contenu: premier }: Perdue<T>) => {
    const reponse = await appeler("GET", trace.route).catch(() => null);
    if (!reponse?.success) return refuser(reponse);
    const trouvee = trace.trouver(reponse.data);
    if (trouvee === null) {
      tentative.perdue = null;
      return null;
    }
    clore();
    return { etat: "retrouvee", trouvee, changee: premier !== contenu } as const;
  };

  // Another version than the one that was lost, or one whose key is forgotten: ask first.
  const { perdue: restee } = tentative;
  const autre = restee && (restee.contenu !== contenu || !restee.cle) ? restee : null;
  if (autre) {
    const issue = await relire(autre);
    if (issue) return issue;
  }
  const { perdue } = tentative;
  const cle = perdue?.cle || tentative.cle || requete.cle?.() || "";
  tentative.cle = cle;
  if (trace) tentative.perdue ??= { cle, contenu, trace };
  const reponse = await appeler("POST", route, corps, cle ? { "Idempotency-Key": cle } : null).catch(
    () => null,
  );
  if (reponse?.success) {
    const trouvee = autre?.trace.reconnaitre?.(reponse.data) ?? null;
    if (requete.suivie?.() !== false) clore();
    if (trouvee !== null) return { etat: "retrouvee", trouvee, changee: true };
    return { etat: "acceptee", data: reponse.data };
  }
  if (enPanne(reponse)) return refuser(reponse);
  if (!perdue) {
    tentative.perdue = null;
    return refuser(reponse);
  }
  const issue = await relire(perdue);
  return issue?.etat === "retrouvee" ? issue : refuser(reponse);
}
