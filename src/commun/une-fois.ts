import { type Outils, outils } from "./coque.ts";
import { EtatCompte } from "./etat-compte.ts";
import { signalBref } from "./reseau.ts";
import { enPanne, type ReponseApi } from "./serveur/reponse.ts";
import { nouvelleTentative, type Perdue, type Tentative, type Trace } from "./tentative.ts";
import { NON_ABOUTIE } from "./textes.ts";

/**
 * `envoyerUneFois` sends a request that must not be carried out twice, such as a booking. When the answer is lost, the
 * server may have carried out the request all the same. So `envoyerUneFois`:
 * - asks the server what became of the request, before telling the user that nothing was sent;
 * - corrects this message if a later answer shows that the request has succeeded;
 * - uses the same key when the user sends an unchanged form again, so that the server recognises the request;
 * - asks whether the lost request has succeeded, before sending a changed form and after a refusal.
 */

export interface Requete<T> {
  route: string;
  /** Returns what the form asks for. Called again after a success, to see whether the form has changed meanwhile. */
  corps(): object;
  /** Makes a new `Idempotency-Key`. */
  cle?: () => string;
  /** How to find a lost request on the server. Leave it out when sending twice does no harm. */
  trace?: Trace<T>;
  /** Messages for a lost answer, and for a refusal without a reason. */
  injoignable: string;
  refus?: string;
  /** Shows the result. Called again if a request that was said to be lost is found later. */
  conclure(issue: Issue<T>): Retrait;
}

/** Closes the window in which `conclure` told of a failure, in case the request is found after all. */
export type Retrait = (() => void) | null | undefined;

/** A success: answered by the server (`acceptee`), or found there after the answer was lost (`retrouvee`). */
type Arrivee<T> = { etat: "acceptee"; data: unknown } | { etat: "retrouvee"; trouvee: T };

/** `changee`: the traveller has changed the form since this request was sent. The server doesn't have the change. */
export type Reussie<T> = Arrivee<T> & { changee: boolean };

export interface Refusee {
  etat: "refusee";
  message: string;
  http?: number;
}

export type Issue<T> = Reussie<T> | Refusee;

/** A request reported to the traveller as lost. A later answer of the server may still show that it has succeeded. */
interface Guet {
  route: string;
  lire: (data: unknown) => void;
  /** How many answers of other routes have come since the request was lost. */
  lectures: number;
}

const GUETS = new EtatCompte(() => new Map<object, Guet>());

/**
 * Looks for lost requests in an answer of `route`. If a lost request would show in the answers of another route, asks
 * that route, but less and less often.
 */
function apprendre(route: string, data: unknown): void {
  for (const guet of GUETS.courant.values()) {
    if (guet.route === route) guet.lire(data);
    else if (outils().connecte()) {
      const estPuissanceDe2 = Math.log2(++guet.lectures) % 1 === 0;
      if (estPuissanceDe2) void outils().appeler("GET", guet.route);
    }
  }
}

/** Makes `appeler` pass everything that it reads to `apprendre`. */
export const ecouter =
  (appeler: Outils["appeler"]): Outils["appeler"] =>
  (methode, route, ...suite) => {
    const reponse = appeler(methode, route, ...suite);
    reponse.then(
      ({ success, data }) => methode === "GET" && success && apprendre(route, data),
      () => {},
    );
    return reponse;
  };

/** Ends a request that has succeeded. The next one gets a new key, so that the server carries it out too. */
function reussir<T>(
  tentative: Tentative<T>,
  { corps }: Requete<T>,
  parti: string,
  issue: Arrivee<T>,
): Reussie<T> {
  Object.assign(tentative, nouvelleTentative());
  return { ...issue, changee: parti !== JSON.stringify(corps()) };
}

/** Looks for a lost request in an answer of the server; null: it isn't there. */
function retrouver<T>(
  tentative: Tentative<T>,
  requete: Requete<T>,
  { trace, contenu }: Perdue<T>,
  data: unknown,
): Reussie<T> | null {
  const trouvee = trace.trouver(data);
  return trouvee === null ? null : reussir(tentative, requete, contenu, { etat: "retrouvee", trouvee });
}

/** Last try of each request: the next try waits for its answer. */
const enCours = new WeakMap<object, Promise<unknown>>();

/**
 * Sends a request that must not be carried out twice, such as a booking. If its answer is lost, looks for it on the
 * server through `requete.trace`. `requete.conclure` shows the result.
 * Keep `tentative` as long as the form: it remembers a lost request. A second try waits for the answer to the first.
 */
export async function envoyerUneFois<T>(tentative: Tentative<T>, requete: Requete<T>): Promise<void> {
  const corps = requete.corps();
  const partir = () => envoyer(tentative, requete, corps);
  const guets = GUETS.courant;
  guets.delete(tentative);
  const reponse = enCours.get(tentative)?.then(partir, partir) ?? partir();
  enCours.set(tentative, reponse);
  const issue = await reponse;
  const retirer = requete.conclure(issue);
  const { perdue } = tentative;
  if (issue.etat !== "refusee" || !perdue || enCours.get(tentative) !== reponse) return;
  const lire = (data: unknown) => {
    const suite = retrouver(tentative, requete, perdue, data);
    if (!suite) return;
    guets.delete(tentative);
    retirer?.();
    requete.conclure(suite);
  };
  guets.set(tentative, { route: perdue.trace.route, lire, lectures: 0 });
}

async function envoyer<T>(tentative: Tentative<T>, requete: Requete<T>, corps: object): Promise<Issue<T>> {
  const { route, trace, injoignable, refus = NON_ABOUTIE } = requete;
  const { appeler } = outils();
  const contenu = JSON.stringify(corps);
  const refuser = (reponse: ReponseApi | null): Issue<T> => ({
    etat: "refusee",
    message: reponse ? reponse.message || refus : injoignable,
    http: reponse?.http,
  });
  /** Asks the server what became of a lost request; null: the server doesn't have it. */
  const relire = async (perdue: Perdue<T>, abandon?: AbortSignal) => {
    const reponse = await appeler("GET", perdue.trace.route, null, null, abandon).catch(() => null);
    return reponse?.success ? retrouver(tentative, requete, perdue, reponse.data) : refuser(reponse);
  };

  // An earlier request was lost, and it was different or has no key: asks what became of it before sending this one.
  const { perdue: restee } = tentative;
  const autre = restee && (restee.contenu !== contenu || !restee.cle) ? restee : null;
  if (autre) {
    const issue = await relire(autre);
    if (issue) return issue;
    tentative.perdue = null;
  }
  const { perdue: premiere } = tentative;
  const cle = premiere?.cle || tentative.cle || requete.cle?.() || "";
  tentative.cle = cle;
  if (trace) tentative.perdue ??= { cle, contenu, trace };
  const reponse = await appeler("POST", route, corps, cle ? { "Idempotency-Key": cle } : null).catch(
    () => null,
  );
  if (reponse?.success) {
    const trouvee = autre?.trace.reconnaitre?.(reponse.data) ?? null;
    return autre && trouvee !== null
      ? reussir(tentative, requete, autre.contenu, { etat: "retrouvee", trouvee })
      : reussir(tentative, requete, contenu, { etat: "acceptee", data: reponse.data });
  }
  // Without an answer, or refused after a lost try, the request may still have succeeded: asks the server.
  const panne = enPanne(reponse);
  const perdue = panne ? tentative.perdue : premiere;
  const issue = perdue && (await relire(perdue, signalBref()));
  if (issue && issue.etat !== "refusee") return issue;
  // The request was refused, and the server has no earlier try of it: nothing is lost any more. If no answer came, the
  // request may still be on its way.
  if (!panne && !issue) tentative.perdue = null;
  return refuser(reponse);
}
