import { racineApi } from "../../commun/configuration.ts";
import { estObjet, texte } from "../../commun/lecture.ts";
import type { ReponseApi } from "../../commun/serveur/reponse.ts";

const ILLISIBLE = "Réponse illisible du serveur.";

/**
 * Longest wait, in milliseconds, for the start of an answer, then for its end. Writes get more time: one of them asks
 * the chat's assistant, which may think for half a minute.
 */
const SILENCE = { lecture: 30_000, ecriture: 45_000 };
/** Bytes per millisecond on the slowest network that can still send a photo. */
const DEBIT = 4;

/** A server's answer, with its HTTP status. */
export type Reponse = ReponseApi & { http: number };

/**
 * Reads the body of an answer. Without `data`, a successful answer to a GET request counts as unreadable: the screen
 * would show an empty account.
 */
async function enveloppe(reponse: Response, lecture: boolean): Promise<ReponseApi> {
  const brut = await reponse.text();
  let corps: unknown = null;
  try {
    corps = JSON.parse(brut);
  } catch {
    // Not JSON: handled below, like any body that isn't an object.
  }
  if (!estObjet(corps) || (lecture && corps.success === true && !(corps.data instanceof Object))) {
    return { success: false, message: ILLISIBLE, illisible: true };
  }
  return { success: corps.success === true, data: corps.data, message: texte(corps.message) };
}

/**
 * Sends one request, and aborts it after a long silence: the browser has only six connections. The caller then sees a
 * network failure. `no-store` avoids the browser's cache, where a request waits for an earlier one to the same address.
 */
export async function echanger(
  route: string,
  requete: RequestInit,
  poids: number,
  abandon?: AbortSignal,
): Promise<Reponse> {
  const controle = new AbortController();
  const abandonner = () => controle.abort();
  // The caller may have given up (`abandon`) while this request waited for an earlier one to the same address.
  if (abandon?.aborted) abandonner();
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
