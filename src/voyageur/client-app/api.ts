import { racineApi } from "../../commun/configuration.ts";
import type { Methode } from "../../commun/coque.ts";
import { sansDemiSigne } from "../../commun/lecture.ts";
import { enPanne, type ReponseApi } from "../../commun/serveur/reponse.ts";
import type { Reponse } from "./echange.ts";
import { E } from "./etat.ts";
import { duCompte, echangerEnOrdre } from "./ordre.ts";
import { jeton } from "./session/jeton.ts";
import { VIE } from "./vie/etat.ts";
import { type Passe, passeCourante, pourPasse } from "./vie/passe.ts";

let apresEcriture = (_acceptee: boolean) => {};

/** Sets what runs after a write: the refresh of the screen. `acceptee`: the server accepted the write. */
export function surEcriture(suite: (acceptee: boolean) => void): void {
  apresEcriture = suite;
}

let apresPanne = () => {};

/** Sets what runs after a GET request that the server failed to answer: the retries. */
export function surPanne(suite: () => void): void {
  apresPanne = suite;
}

let apresRefusDeSession = (_parGeste: boolean) => {};

/**
 * Sets what runs when a route of the account answers 401. `parGeste`: the request surely comes from the traveller, not
 * from the periodic refresh. True for a write, and for any request while signed out, since the periodic refresh has
 * then stopped.
 */
export function surSessionRefusee(suite: (parGeste: boolean) => void): void {
  apresRefusDeSession = suite;
}

/**
 * Whether `appeler` handles two cases for this route: the session has ended (401), or another traveller has signed in.
 * For the account itself (`clients/moi`), `chargerCompte` handles both.
 */
const protegee = (route: string): boolean => duCompte(route) && route !== "clients/moi";

/** Routes of sign-in, registration and sign-out. Their callers redraw the screen themselves. */
const SESSION = /^clients\/(sessions|inscription|connexion)/;

function entetesCommuns(): Record<string, string> {
  const porteur = jeton();
  return { Accept: "application/json", ...(porteur && { Authorization: `Bearer ${porteur}` }) };
}

/** Replaces half an emoji, with which a shortened text may end: many servers would refuse the whole request. */
const nettoyer = (_: string, valeur: unknown): unknown =>
  typeof valeur === "string" ? sansDemiSigne(valeur) : valeur;

/**
 * Returns the answer, unless someone else has signed in on this phone since: the promise then never settles. While a
 * session is being opened, waits to know whose it is.
 */
async function pourQuiDemande<T>(appel: Promise<T>): Promise<T> {
  const { session } = E;
  try {
    return await appel;
  } finally {
    if (E.session !== session) {
      await E.ouverture;
      if (E.voyageur !== session.voyageur) await new Promise(() => {});
    }
  }
}

/**
 * Milliseconds during which `VIE.enVol` still counts a call that has ended: the next call often starts just after it.
 */
const REPIT = 40;

/** Counts a call as in flight until the returned function is called. `manquee`: the server failed to answer. */
function compter(passe: Passe | null, ecrit: boolean): (manquee: boolean) => void {
  if (passe) passe.enVol++;
  VIE.enVol++;
  if (ecrit) VIE.ecritures++;
  return (manquee) => {
    if (ecrit) VIE.ecritures--;
    setTimeout(() => VIE.enVol--, REPIT);
    if (!passe) return;
    passe.enVol--;
    passe.manquee ||= manquee;
  };
}

/** Request for the first screen, sent while the opening screen is shown. */
let avance: { route: string; reponse: Promise<ReponseApi> } | null = null;

/** Returns the answer that `devancer` asked for, once. null: nothing was asked ahead for this route. */
function reprendreAvance(methode: Methode, route: string): Promise<ReponseApi> | null {
  if (methode !== "GET" || avance?.route !== route) return null;
  const { reponse } = avance;
  avance = null;
  return reponse;
}

/**
 * Calls the server. Rejects only when no answer comes: a refusal, whatever its status, is an answer. `abandon` lets the
 * caller give up earlier.
 */
export function appeler(
  methode: Methode,
  route: string,
  corps?: object | null,
  entetes?: Readonly<Record<string, string>> | null,
  abandon?: AbortSignal,
): Promise<ReponseApi> {
  if (!racineApi()) return Promise.reject(new Error("Application non configurée."));
  const devancee = reprendreAvance(methode, route);
  if (devancee) return devancee;

  const body = corps ? JSON.stringify(corps, nettoyer) : null;
  const type = corps && { "Content-Type": "application/json" };
  const requete = { method: methode, headers: { ...entetesCommuns(), ...type, ...entetes }, body };
  const demander = () => echangerEnOrdre(route, requete, body?.length ?? 0, abandon);

  const lecture = methode === "GET";
  const ecrit = !lecture && !SESSION.test(route);
  const parGeste = ecrit || !jeton();
  const passe = passeCourante();
  const finir = compter(passe, ecrit);

  /**
   * Reports the end of the call to the refresh, the retries and the session. `rendre` gives the answer to the caller.
   */
  const conclure = (reponse: Reponse | null, rendre: () => void) => {
    const manquee = enPanne(reponse);
    finir(manquee);
    // A caller that passes `abandon` deals with the failure itself.
    if (manquee && lecture && !abandon) apresPanne();
    if (ecrit) apresEcriture(reponse?.success ?? false);
    rendre();
    // A rebuild also waits to know whether the session is over: otherwise it would show the refusal before the sign-in.
    if (reponse?.http === 401 && protegee(route)) pourPasse(passe, () => apresRefusDeSession(parGeste));
  };

  const appel = new Promise<ReponseApi>((accepter, refuser) => {
    (passe && lecture ? passe.lire(route, demander) : demander()).then(
      (reponse) => conclure(reponse, () => accepter(reponse)),
      (erreur: unknown) => conclure(null, () => refuser(erreur)),
    );
  });
  return protegee(route) ? pourQuiDemande(appel) : appel;
}

/** Milliseconds during which the answer that `devancer` asked for can be used. */
const AVANCE = 15_000;

/**
 * Sends a GET request now. The next `appeler` of this route gets its answer, or asks again if it has already failed.
 */
export function devancer(route: string): void {
  const reponse = appeler("GET", route);
  const cette = { route, reponse };
  const oublier = () => {
    if (avance === cette) avance = null;
  };
  reponse.then(({ success }) => success || oublier(), oublier);
  setTimeout(oublier, AVANCE);
  avance = cette;
}

/** Sends a picture as it is. The refresh of the screen neither waits for the picture nor runs after it. */
export async function envoyerFichier(route: string, blob: Blob): Promise<ReponseApi> {
  if (!racineApi()) throw new Error("Application non configurée.");
  const headers = { ...entetesCommuns(), "Content-Type": blob.type || "image/jpeg" };
  const envoi = echangerEnOrdre(route, { method: "PUT", headers, body: blob }, blob.size);
  const { http, ...lue } = await pourQuiDemande(envoi);
  if (http === 401) apresRefusDeSession(true);
  return lue;
}
