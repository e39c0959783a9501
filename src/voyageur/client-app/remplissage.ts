import { blocErreur } from "../../commun/bloc-erreur.ts";
import { outils } from "../../commun/coque.ts";
import { enAttente, type Lecture } from "../../commun/remplir.ts";
import { reprise } from "../../commun/reprise.ts";
import { enPanne, raisonEchec } from "../../commun/serveur/reponse.ts";
import { vivant } from "../../commun/vivant.ts";
import { passeCourante, pourPasse } from "./vie/passe.ts";

/** Does the work of `remplir`, whose copies in the other scripts only call this function. */
export const remplirZone = <T>(zone: HTMLElement, lecture: Lecture<T>): void =>
  demander(zone, lecture, false);

function demander<T>(zone: HTMLElement, lecture: Lecture<T>, enSilence: boolean): void {
  const { route, attente = enAttente(), absent, echec = blocErreur } = lecture;
  const demandee = performance.now();
  // Called through `outils`, `appeler` also checks whether the answer shows a request that seemed lost.
  const appel = outils().appeler("GET", route);
  const passe = passeCourante();
  if (!enSilence) (vivant(zone) ?? zone).replaceChildren(attente);
  /** Returns the zone now on the page; null: the traveller has left, or a later request has already filled it. */
  const aRemplir = (): HTMLElement | null => {
    const montree = vivant(zone);
    if (!montree || (montree.quorvelDemandee ?? 0) > demandee) return null;
    montree.quorvelDemandee = demandee;
    return montree;
  };
  const redemander = async () => {
    const redessine = await reprise();
    // Asks again, unless "Réessayer" or the refresh has already done so.
    if (!redessine && vivant(zone)?.quorvelDemandee === demandee) demander(zone, lecture, true);
  };
  void appel
    .catch(() => null)
    .then((reponse) => {
      if (reponse?.success) {
        const lu = lecture.lire(reponse.data);
        const montree = aRemplir();
        if (!montree) return;
        montree.replaceChildren();
        // If this is part of a refresh, the refresh also waits for the requests that `dessiner` sends.
        pourPasse(passe, () => lecture.dessiner(montree, lu));
        return;
      }
      const montree = aRemplir();
      if (!montree) return;
      const inconnu = reponse?.http === 404;
      // Makes a refresh keep what the page shows, rather than this failure. After a 404, the refresh shows the failure.
      montree.quorvelRefusee = !inconnu;
      const panne = enPanne(reponse);
      if (panne) void redemander();
      // The message is already there: "Réessayer" must not change under the finger.
      if (panne && enSilence) return;
      const raison = (inconnu && absent) || raisonEchec(reponse, lecture);
      montree.replaceChildren(echec(raison, panne ? () => remplirZone(zone, lecture) : undefined));
    });
}
