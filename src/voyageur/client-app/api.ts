import { racineApi } from "../../commun/configuration.ts";
import type { Methode } from "../../commun/coque.ts";
import { hexadecimal } from "../../commun/hasard.ts";
import { estObjet, sansDemiSigne, texte } from "../../commun/lecture.ts";
import { enPanne, type ReponseApi } from "../../commun/serveur/reponse.ts";
import { E } from "./etat.ts";
import { jeton } from "./session/jeton.ts";
import { VIE } from "./vie/etat.ts";
import { passeCourante, pourPasse } from "./vie/passe.ts";

const ILLISIBLE = "Réponse illisible du serveur.";
const REPIT = 40;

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

/** What belongs to the account, but for what the phone registers by itself. */
const DU_COMPTE = /^clients\/moi(?!\/appareil\/)/;
/** Its own record, which tells whose a session is and whether it still stands: whoever asks for it is the judge. */
const COMPTE = "clients/moi";

/** A reading that succeeds brings a record or a list: without one, a screen would tell of an account that has nothing. */
async function enveloppe(reponse: Response, lecture: boolean): Promise<ReponseApi> {
  const brut = await reponse.text();
  let corps: unknown = null;
  try {
    corps = JSON.parse(brut);
  } catch {
    // Not JSON: told below, like any body that is not a record.
  }
  if (!estObjet(corps) || (lecture && corps.success === true && !(corps.data instanceof Object))) {
    return { success: false, message: ILLISIBLE, illisible: true };
  }
  return { success: corps.success === true, data: corps.data, message: texte(corps.message) };
}

/** How long a server may keep silent before and after its answer begins; the assistant thinks for half a minute. */
const SILENCE = { lecture: 30_000, ecriture: 45_000 };
/** How long an answer that was asked for ahead may wait for who needs it. */
const AVANCE = 15_000;
/** Bytes a millisecond on the slowest network that still carries a photo. */
const DEBIT = 4;

/**
 * One exchange with the server. Silence ends like a network that is down, and gives the connection back: the browser
 * has six in all. It is kept out of the browser's cache, where a request waits for an earlier one to the same address.
 */
async function echanger(
  route: string,
  requete: RequestInit,
  poids: number,
  abandon?: AbortSignal,
): Promise<ReponseApi & { http: number }> {
  const controle = new AbortController();
  const abandonner = () => controle.abort();
  abandon?.addEventListener("abort", abandonner);
  const lecture = requete.method === "GET";
  const silence = lecture ? SILENCE.lecture : SILENCE.ecriture;
  let limite = setTimeout(abandonner, silence + poids / DEBIT);
  try {
    const reponse = await fetch(racineApi() + route, {
      ...requete,
      cache: "no-store",
      signal: controle.signal,
    });
    clearTimeout(limite);
    limite = setTimeout(abandonner, silence);
    return { ...(await enveloppe(reponse, lecture)), http: reponse.status };
  } finally {
    clearTimeout(limite);
  }
}

/** What is being put on the server, by its route, until the answer. */
const poses = new Map<string, Promise<unknown>>();
/** How many writes have ended, on the hearts and on the rest of the account: neither changes the other. */
const ecrites = { coeurs: 0, compte: 0 };
const partie = (route: string): keyof typeof ecrites =>
  route.startsWith("clients/moi/favoris") ? "coeurs" : "compte";

/**
 * An answer tells how things stand when it comes. One exchange at a time with a route that something is being put on: a
 * reading would bring back what it replaces, and of two writes the older might arrive last. A reading of the account that
 * left before a write had ended is made again.
 */
async function echangerEnOrdre(...echange: Parameters<typeof echanger>): ReturnType<typeof echanger> {
  const [route, { method }] = echange;
  for (let pose = poses.get(route); pose; pose = poses.get(route)) await pose;
  const avant = ecrites[partie(route)];
  const reponse = echanger(...echange);
  if (method === "GET") {
    const lue = await reponse;
    return ecrites[partie(route)] === avant || !DU_COMPTE.test(route) ? lue : echangerEnOrdre(...echange);
  }
  const finir = () => {
    if (DU_COMPTE.test(route)) ecrites[partie(route)]++;
    if (poses.get(route) === fin) poses.delete(route);
  };
  const fin = reponse.then(finir, finir);
  // Two things may be sent to one address at a time; what is there can only be one.
  if (method !== "POST") poses.set(route, fin);
  return reponse;
}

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

function entetesCommuns(): Record<string, string> {
  const porteur = jeton();
  return { Accept: "application/json", ...(porteur && { Authorization: `Bearer ${porteur}` }) };
}

/** Many servers refuse a whole request for half an emoji in one of its texts. */
const nettoyer = (_: string, valeur: unknown): unknown =>
  typeof valeur === "string" ? sansDemiSigne(valeur) : valeur;

/** Sign-in, registration and sign-out redraw the screen themselves. */
const SESSION = /^clients\/(sessions|inscription|connexion)/;

/** What the first screen will read, asked for while the opening screen is shown. */
let avance: { route: string; reponse: Promise<ReponseApi> } | null = null;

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
  if (methode === "GET" && avance?.route === route) {
    const { reponse } = avance;
    avance = null;
    return reponse;
  }
  const envoye = corps ? JSON.stringify(corps, nettoyer) : null;
  const type = corps && { "Content-Type": "application/json" };
  const requete = { method: methode, headers: { ...entetesCommuns(), ...type, ...entetes }, body: envoye };
  const ecrit = methode !== "GET" && !SESSION.test(route);
  const parGeste = ecrit || !jeton();
  const passe = passeCourante();
  if (passe) passe.enVol++;
  VIE.enVol++;
  if (ecrit) VIE.ecritures++;
  const reponse = new Promise<ReponseApi>((accepter, refuser) => {
    const regler = (manquee: boolean, suite: () => void) => {
      if (ecrit) VIE.ecritures--;
      setTimeout(() => {
        VIE.enVol = Math.max(0, VIE.enVol - 1);
      }, REPIT);
      if (passe) {
        passe.enVol--;
        passe.manquee ||= manquee;
      }
      // Who can give up a call makes it again anyway.
      if (manquee && methode === "GET" && !abandon) apresPanne();
      pourPasse(passe, suite);
    };
    const demander = () => echangerEnOrdre(route, requete, envoye?.length ?? 0, abandon);
    (passe && methode === "GET" ? passe.lire(route, demander) : demander()).then(
      (reponse) =>
        regler(enPanne(reponse), () => {
          if (ecrit) apresEcriture(reponse.success);
          accepter(reponse);
          if (reponse.http === 401 && DU_COMPTE.test(route) && route !== COMPTE)
            apresRefusDeSession(parGeste);
        }),
      (erreur: unknown) =>
        regler(true, () => {
          if (ecrit) apresEcriture(false);
          refuser(erreur);
        }),
    );
  });
  return DU_COMPTE.test(route) && route !== COMPTE ? pourQuiDemande(reponse) : reponse;
}

/** How long a server that accepts and never answers may hold what comes next. */
const PATIENCE = 10_000;

export function avecPatience<T>(appel: Promise<T>): Promise<T> {
  return new Promise((accepter, refuser) => {
    const limite = setTimeout(() => refuser(new Error("Serveur sans réponse.")), PATIENCE);
    appel.then(accepter, refuser).finally(() => clearTimeout(limite));
  });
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

/** 24 hexadecimal digits from the cryptographic source: device identity, idempotency keys. */
export const hasard = (): string => hexadecimal(12);
