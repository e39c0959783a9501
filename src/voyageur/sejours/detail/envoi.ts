import { outils } from "../../../commun/coque.ts";
import { NON_ABOUTIE } from "../../../commun/textes.ts";
import { accorder, type Envoi } from "./travail.ts";

interface Ecriture {
  route: string;
  corps: object;
  /** How its idempotency key begins; without one, trying twice does no harm. */
  prefixe?: string;
  /** What is said when no reply comes. */
  injoignable: string;
}

/**
 * One try of a write: its button waits, its error is said, its key lasts until the server has accepted. Answers
 * whether it has.
 */
export async function tenter(
  envoi: Envoi,
  { route, corps, prefixe, injoignable }: Ecriture,
  dessiner: (zone: HTMLElement) => void,
): Promise<boolean> {
  const { appeler, hasard } = outils();
  envoi.erreur = "";
  envoi.enCours = true;
  if (prefixe) envoi.cle ||= prefixe + hasard();
  accorder(dessiner);
  try {
    const reponse = await appeler("POST", route, corps, prefixe ? { "Idempotency-Key": envoi.cle } : null);
    if (reponse.success) envoi.cle = "";
    else envoi.erreur = reponse.message || NON_ABOUTIE;
  } catch {
    envoi.erreur = injoignable;
  }
  envoi.enCours = false;
  accorder(dessiner);
  return !envoi.erreur;
}
