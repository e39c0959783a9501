import { racineApi } from "../../commun/configuration.ts";
import type { Methode } from "../../commun/coque.ts";
import { hexadecimal } from "../../commun/hasard.ts";
import { sansDemiSigne } from "../../commun/lecture.ts";
import { enPanne, type ReponseApi } from "../../commun/serveur/reponse.ts";
import type { Reponse } from "./echange.ts";
import { E } from "./etat.ts";
import { duCompte, echangerEnOrdre } from "./ordre.ts";
import { jeton } from "./session/jeton.ts";
import { VIE } from "./vie/etat.ts";
import { type Passe, passeCourante, pourPasse } from "./vie/passe.ts";

let apresEcriture = (_acceptee: boolean) => {};

/** The live refresh asks to hear of every write that ends. */
export function surEcriture(suite: (acceptee: boolean) => void): void {
  apresEcriture = suite;
}

let apresPanne = () => {};

/** The retries ask to hear of every reading that the server has failed to answer. */
export function surPanne(suite: () => void): void {
  apresPanne = suite;
}

let apresRefusDeSession = (_parGeste: boolean) => {};

/**
 * The session asks to hear of a route of the account that no longer knows it, and whether the traveller had asked for
 * something: a write, or anything once they are signed out, when nothing is watched any more.
 */
export function surSessionRefusee(suite: (parGeste: boolean) => void): void {
  apresRefusDeSession = suite;
}

/** The account itself: whoever asks for it handles a refused session and a change of traveller. */
const COMPTE = "clients/moi";
/** Sign-in, registration and sign-out redraw the screen themselves. */
const SESSION = /^clients\/(sessions|inscription|connexion)/;

function entetesCommuns(): Record<string, string> {
  const porteur = jeton();
  return { Accept: "application/json", ...(porteur && { Authorization: `Bearer ${porteur}` }) };
}

/** Many servers refuse a whole request for half an emoji in one of its texts. */
const nettoyer = (_: string, valeur: unknown): unknown =>
  typeof valeur === "string" ? sansDemiSigne(valeur) : valeur;

/**
 * An answer belongs to whoever asked for it: once someone else has signed in on the same phone, it never comes. While a
 * session opens, it waits to know whose.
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

/** How long a call that has ended still counts as in flight. */
const REPIT = 40;

/** Counts a call for the live refresh until the function returned is told how it ended. */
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

/** What the first screen will read, asked for while the opening screen is shown. */
let avance: { route: string; reponse: Promise<ReponseApi> } | null = null;

/** The answer that was asked for ahead, which serves once. */
function reprendreAvance(methode: Methode, route: string): Promise<ReponseApi> | null {
  if (methode !== "GET" || avance?.route !== route) return null;
  const { reponse } = avance;
  avance = null;
  return reponse;
}

/**
 * A call to the server. Rejected only when no reply arrives, or none in time; a refusal, whatever its status, is an
 * answer. `abandon` lets the caller give up earlier.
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
  const sienne = duCompte(route) && route !== COMPTE;
  const passe = passeCourante();
  const finir = compter(passe, ecrit);

  /** Tells whoever follows the calls how this one ended, around `rendre`, which gives it to the caller. */
  const conclure = (reponse: Reponse | null, rendre: () => void) => {
    const manquee = enPanne(reponse);
    finir(manquee);
    // Who can give up a call makes it again anyway.
    if (manquee && lecture && !abandon) apresPanne();
    pourPasse(passe, () => {
      if (ecrit) apresEcriture(reponse?.success ?? false);
      rendre();
      if (reponse?.http === 401 && sienne) apresRefusDeSession(parGeste);
    });
  };

  const appel = new Promise<ReponseApi>((accepter, refuser) => {
    (passe && lecture ? passe.lire(route, demander) : demander()).then(
      (reponse) => conclure(reponse, () => accepter(reponse)),
      (erreur: unknown) => conclure(null, () => refuser(erreur)),
    );
  });
  return sienne ? pourQuiDemande(appel) : appel;
}

/** How long an answer that was asked for ahead may wait for who needs it. */
const AVANCE = 15_000;

/** Asks ahead for what the next call of this route is to be given. A failure is forgotten: that call then asks itself. */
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

/** Sends a picture as it is; such an upload neither counts as a call in flight nor refreshes the screen. */
export async function envoyerFichier(route: string, blob: Blob): Promise<ReponseApi> {
  if (!racineApi()) throw new Error("Application non configurée.");
  const headers = { ...entetesCommuns(), "Content-Type": blob.type || "image/jpeg" };
  const envoi = echangerEnOrdre(route, { method: "PUT", headers, body: blob }, blob.size);
  const { http, ...lue } = await pourQuiDemande(envoi);
  if (http === 401) apresRefusDeSession(true);
  return lue;
}

/** How long a server that accepts and never answers may hold what comes next. */
const PATIENCE = 10_000;

export function avecPatience<T>(appel: Promise<T>): Promise<T> {
  return new Promise((accepter, refuser) => {
    const limite = setTimeout(() => refuser(new Error("Serveur sans réponse.")), PATIENCE);
    appel.then(accepter, refuser).finally(() => clearTimeout(limite));
  });
}

/** 24 hexadecimal digits from the cryptographic source: device identity, idempotency keys. */
export const hasard = (): string => hexadecimal(12);
