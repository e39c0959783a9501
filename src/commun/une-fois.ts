import { type Outils, outils } from "./coque.ts";
import { EtatCompte } from "./etat-compte.ts";
import { enPanne, type ReponseApi } from "./serveur/reponse.ts";
import { nouvelleTentative, type Perdue, type Tentative, type Trace } from "./tentative.ts";
import { NON_ABOUTIE } from "./textes.ts";

/**
 * Requests that must not be carried out twice. When an answer is lost, the server may have done what was asked:
 * - it is asked at once, before anyone is told that nothing has left;
 * - what was told all the same is taken back by the first reading, whoever's it is, that shows it done;
 * - the same thing goes out again under the same key, by which the server knows it;
 * - before anything else leaves, or the same thing whose key is forgotten, the server is asked whether the lost one got
 *   through;
 * - it is asked too when it refuses a new try: the first may have succeeded.
 */

export interface Requete<T> {
  route: string;
  /** What the form asks for: as it leaves, and again once it is known to have got through. */
  corps(): object;
  /** Draws a key. */
  cle?: () => string;
  /** How to find a lost request on the server. Leave it out when sending twice does no harm. */
  trace?: Trace<T>;
  /** Said when no answer comes, and when a refusal gives no reason. */
  injoignable: string;
  refus?: string;
  /** Shows what became of it, at once or later: one told as lost may be found, and that is shown in the same way. */
  conclure(issue: Issue<T>): Retrait;
}

/** What closes a window that told of a failure, should it prove wrong. */
export type Retrait = (() => void) | null | undefined;

/** It got through, at this try or at an earlier one. */
type Arrivee<T> = { etat: "acceptee"; data: unknown } | { etat: "retrouvee"; trouvee: T };

/** `changee` tells that the form asks for something else by now, which hasn't left. */
export type Reussie<T> = Arrivee<T> & { changee: boolean };

export interface Refusee {
  etat: "refusee";
  message: string;
  http?: number;
}

export type Issue<T> = Reussie<T> | Refusee;

/** A request told as lost, until something that is read shows that it wasn't. */
interface Guet {
  route: string;
  lire: (data: unknown) => void;
  /** How much else has been read meanwhile. */
  lectures: number;
}

const GUETS = new EtatCompte(() => new Map<object, Guet>());

/** The server answers: it has told what became of a lost request, or can be asked, though less and less often. */
function apprendre(route: string, data: unknown): void {
  for (const guet of GUETS.courant.values()) {
    if (guet.route === route) guet.lire(data);
    else if (outils().connecte() && Number.isInteger(Math.log2(++guet.lectures))) {
      void outils().appeler("GET", guet.route);
    }
  }
}

/** Has whatever `appeler` reads heard here. */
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

/** The request got through: the next one is another. */
function reussir<T>(
  tentative: Tentative<T>,
  { corps }: Requete<T>,
  parti: string,
  issue: Arrivee<T>,
): Reussie<T> {
  Object.assign(tentative, nouvelleTentative());
  return { ...issue, changee: parti !== JSON.stringify(corps()) };
}

/** What the server shows of a lost version, or null. */
function retrouver<T>(
  tentative: Tentative<T>,
  requete: Requete<T>,
  { trace, contenu }: Perdue<T>,
  data: unknown,
): Reussie<T> | null {
  const trouvee = trace.trouver(data);
  return trouvee === null ? null : reussir(tentative, requete, contenu, { etat: "retrouvee", trouvee });
}

/** The last try of each request, until its answer has come. */
const enCours = new WeakMap<object, Promise<unknown>>();

/**
 * One try. Whoever has left a form and come back may send it again before the first answer: only that answer tells
 * whether it is the same.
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

/** How long who has waited for an answer waits to know what became of the request. */
const BREF = 5000;

async function envoyer<T>(tentative: Tentative<T>, requete: Requete<T>, corps: object): Promise<Issue<T>> {
  const { route, trace, injoignable, refus = NON_ABOUTIE } = requete;
  const { appeler } = outils();
  const contenu = JSON.stringify(corps);
  const refuser = (reponse: ReponseApi | null): Issue<T> => ({
    etat: "refusee",
    message: reponse ? reponse.message || refus : injoignable,
    http: reponse?.http,
  });
  /** Asks what became of a lost version: null means that it never got through. */
  const relire = async (perdue: Perdue<T>, abandon?: AbortSignal) => {
    const reponse = await appeler("GET", perdue.trace.route, null, null, abandon).catch(() => null);
    return reponse?.success ? retrouver(tentative, requete, perdue, reponse.data) : refuser(reponse);
  };

  // An earlier version was lost, or its key forgotten: ask what became of it before sending this one.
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
  // In the dark, or refused after an earlier try was lost: it may have got through.
  const panne = enPanne(reponse);
  const perdue = panne ? tentative.perdue : premiere;
  const controle = new AbortController();
  setTimeout(() => controle.abort(), BREF);
  const issue = perdue && (await relire(perdue, controle.signal));
  if (issue && issue.etat !== "refusee") return issue;
  // Without an answer, it may still be on its way.
  if (!panne && !issue) tentative.perdue = null;
  return refuser(reponse);
}
