import { outils } from "../../../commun/coque.ts";
import { lireDetail } from "../../../commun/serveur/detail-reservation.ts";
import { NON_ABOUTIE } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { redessiner } from "../detail/dessin.ts";
import { travailDe } from "../detail/travail.ts";

/**
 * One write of the cancellation, answered by the reservation as it now is: the detail is drawn from it. Gives
 * the reason when it failed, else nothing.
 */
export async function envoyer(
  z: HTMLElement,
  suite: string,
  corps: object,
  cle: string | null,
  injoignable: string,
  avantDeRedessiner: () => void,
): Promise<string> {
  const reponse = await outils()
    .appeler("POST", travailDe(z).route + suite, corps, cle ? { "Idempotency-Key": cle } : null)
    .catch(() => null);
  if (!reponse) return injoignable;
  if (!reponse.success) return reponse.message || NON_ABOUTIE;
  avantDeRedessiner();
  const zone = vivant(z);
  if (!zone) return "";
  // What was said of a payment is old news.
  travailDe(zone).succes = "";
  redessiner(zone, lireDetail(reponse.data));
  return "";
}
