import { outils } from "../../../commun/coque.ts";
import { type DetailReservation, lireDetail } from "../../../commun/serveur/detail-reservation.ts";
import { sansReponse } from "../../../commun/serveur/reponse.ts";
import { NON_ABOUTIE } from "../../../commun/textes.ts";
import { vivant } from "../../../commun/vivant.ts";
import { redessiner, relireDetail } from "../detail/dessin.ts";
import { travailDe } from "../detail/travail.ts";

/** The writes of a cancellation, by the end of their route, and how a reservation shows that they were done. */
const FAITES = {
  "/annulation": ({ etat }: DetailReservation) => etat === "ANNULEE",
  "/annulation/demande": ({ annulation }: DetailReservation) => annulation?.demande?.statut === "EN_ATTENTE",
  "/annulation/retrait": ({ annulation }: DetailReservation) => annulation?.demande?.statut !== "EN_ATTENTE",
};

/**
 * One write of the cancellation, answered by the reservation as it now is: the detail is drawn from it. Gives
 * the reason when it failed, else nothing.
 */
export async function envoyer(
  z: HTMLElement,
  suite: keyof typeof FAITES,
  corps: object,
  cle: string | null,
  injoignable: string,
  avantDeRedessiner: () => void,
): Promise<string> {
  const travail = travailDe(z);
  const { annulationsPerdues: perdues, route } = travail;
  const contenu = JSON.stringify(corps);
  const reussir = (detail: DetailReservation): string => {
    perdues.delete(suite);
    avantDeRedessiner();
    const zone = vivant(z);
    if (!zone) return "";
    // What was said of a payment is old news.
    travailDe(zone).succes = "";
    redessiner(zone, detail);
    return "";
  };
  /** The reservation, when it shows that what was sent before and never answered was done. */
  const dejaFaite = () => (travail.detail && FAITES[suite](travail.detail) ? travail.detail : null);

  const perdue = perdues.get(suite);
  if (perdue !== undefined && perdue !== contenu) {
    // Under the same key the server would answer the first version: it is looked for before the change leaves.
    if (!(await relireDetail(travail))) return injoignable;
    const faite = dejaFaite();
    if (faite) return reussir(faite);
  }
  const reponse = await outils()
    .appeler("POST", route + suite, corps, cle ? { "Idempotency-Key": cle } : null)
    .catch(() => null);
  if (sansReponse(reponse)) perdues.set(suite, contenu);
  if (!reponse) return injoignable;
  if (reponse.success) return reussir(lireDetail(reponse.data));
  // Refused because it is done already: the traveller asked for it, and only its answer was lost.
  if (perdue !== undefined && !sansReponse(reponse) && (await relireDetail(travail))) {
    const faite = dejaFaite();
    if (faite) return reussir(faite);
    perdues.delete(suite);
  }
  return reponse.message || NON_ABOUTIE;
}
