import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { enAttente, ligneVide } from "../../../commun/remplir.ts";
import { lireCommandes } from "../../../commun/serveur/commande.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { carteCommande } from "./carte.ts";

const PERIODE = 20_000;
const INDISPONIBLES = "Commandes indisponibles pour le moment.";

/**
 * The orders placed in one establishment, read again at once by `charger` and every 20 seconds while they are shown.
 * What the server doesn't answer leaves them as they were: a dish in the kitchen must not vanish.
 */
export function listeCommandes(code: string): { element: HTMLElement; charger: () => void } {
  const element = el("div");
  element.id = "client-restaurant-commandes";
  element.append(enAttente());
  let lue = false;
  const dire = (texte: string) => element.replaceChildren(ligneVide(texte));
  const chargerCommandes = async () => {
    const reponse = await outils()
      .appeler("GET", `clients/moi/restaurant/commandes?etab=${encodeURIComponent(code)}`)
      .catch(() => null);
    if (!reponse?.success) {
      if (!lue) dire(reponse ? reponse.message || INDISPONIBLES : INJOIGNABLE);
      return;
    }
    lue = true;
    const commandes = lireCommandes(reponse.data) ?? [];
    if (commandes.length > 0) {
      element.replaceChildren(...commandes.map((commande) => carteCommande(commande)));
    } else {
      dire("Aucune commande dans cet établissement ces 30 derniers jours.");
    }
  };
  const minuteur = setInterval(() => {
    if (!element.isConnected) clearInterval(minuteur);
    else if (document.visibilityState === "visible") void chargerCommandes();
  }, PERIODE);
  return { element, charger: () => void chargerCommandes() };
}
