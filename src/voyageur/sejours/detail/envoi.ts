import { outils } from "../../../commun/coque.ts";
import { sansReponse } from "../../../commun/serveur/reponse.ts";
import { NON_ABOUTIE } from "../../../commun/textes.ts";
import { accorder, type Envoi, type Travail } from "./travail.ts";

interface Ecriture<C extends object> {
  route: string;
  corps: C;
  /** How its idempotency key begins; without one, trying twice does no harm. */
  prefixe?: string;
  /** What is said when no reply comes. */
  injoignable: string;
  /** How the screen knows that an earlier version got through. */
  suivi?: {
    /** How many like it the server holds, by the record last read. */
    tenus(corps: C): number;
    /** Reads that record anew; answers whether it could. */
    relire(): Promise<boolean>;
  };
}

/** "premiere": what was sent before, and has been changed since, turns out to have got through; nothing new has left. */
export type Issue = "acceptee" | "premiere" | "refusee";

async function essayer<C extends object>(envoi: Envoi, ecriture: Ecriture<C>): Promise<Issue> {
  const { appeler, hasard } = outils();
  const { route, corps, prefixe, injoignable, suivi } = ecriture;
  const echouer = (message: string): Issue => {
    envoi.erreur = message;
    return "refusee";
  };
  const contenu = JSON.stringify(corps);
  const { perdu } = envoi;
  if (perdu?.contenu === contenu) {
    // As it was: its key tells the server, even when it was changed and changed back.
    envoi.cle = perdu.cle;
  } else if (perdu && suivi) {
    if (!(await suivi.relire())) return echouer(injoignable);
    envoi.perdu = null;
    if (perdu.tenu()) {
      envoi.cle = "";
      return "premiere";
    }
  }
  if (prefixe) envoi.cle ||= prefixe + hasard();
  const avant = suivi?.tenus(corps) ?? 0;
  const tenu = envoi.perdu?.tenu ?? (() => (suivi?.tenus(corps) ?? 0) > avant);
  const reponse = await appeler(
    "POST",
    route,
    corps,
    prefixe ? { "Idempotency-Key": envoi.cle } : null,
  ).catch(() => null);
  envoi.perdu = sansReponse(reponse) ? { cle: envoi.cle, contenu, tenu } : null;
  if (!reponse) return echouer(injoignable);
  if (!reponse.success) return echouer(reponse.message || NON_ABOUTIE);
  envoi.cle = "";
  return "acceptee";
}

/** One try of a write: its button waits, its error is said, its key lasts until the server has accepted. */
export async function tenter<C extends object>(
  travail: Travail,
  envoi: Envoi,
  ecriture: Ecriture<C>,
  dessiner: (zone: HTMLElement) => void,
): Promise<Issue> {
  envoi.erreur = "";
  envoi.enCours = true;
  accorder(dessiner, travail);
  const issue = await essayer(envoi, ecriture);
  envoi.enCours = false;
  accorder(dessiner, travail);
  return issue;
}
