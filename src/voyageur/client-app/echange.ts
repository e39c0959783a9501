import { racineApi } from "../../commun/configuration.ts";
import { estObjet, texte } from "../../commun/lecture.ts";
import type { ReponseApi } from "../../commun/serveur/reponse.ts";

const ILLISIBLE = "Réponse illisible du serveur.";

/** How long a server may keep silent before and after its answer begins; the assistant thinks for half a minute. */
const SILENCE = { lecture: 30_000, ecriture: 45_000 };
/** Bytes a millisecond on the slowest network that still carries a photo. */
const DEBIT = 4;

/** A server's answer, with its HTTP status. */
export type Reponse = ReponseApi & { http: number };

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

/**
 * One exchange with the server. Silence ends like a network that is down, and gives the connection back: the browser
 * has six in all. It is kept out of the browser's cache, where a request waits for an earlier one to the same address.
 */
export async function echanger(
  route: string,
  requete: RequestInit,
  poids: number,
  abandon?: AbortSignal,
): Promise<Reponse> {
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
