import { adresseCourante } from "../../../commun/adresse.ts";
import { bouton } from "../../../commun/elements.ts";
import { animer } from "../../../commun/mouvement.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { vivant } from "../../../commun/vivant.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { icone } from "../icones.ts";
import { exigerConnexion } from "../session/session.ts";
import { ecrireFavori, retenirFavoris } from "./favoris.ts";

const BATTEMENT = [{ transform: "none" }, { transform: "scale(1.25)" }, { transform: "none" }];

function dessiner(coeur: HTMLButtonElement, code: string, nom: string): void {
  const favori = E.favoris.has(code);
  coeur.replaceChildren(icone("coeur", 20, favori));
  coeur.classList.toggle("actif", favori);
  coeur.setAttribute("aria-pressed", String(favori));
  coeur.setAttribute("aria-label", favori ? `Retirer ${nom} de mes favoris` : `Ajouter ${nom} à mes favoris`);
}

/** The heart that adds an establishment to the traveller's favourites, or takes it off. */
export function boutonFavori(
  etablissement: { code: string; nom: string },
  classe = "qc-favori",
): HTMLButtonElement {
  const { code } = etablissement;
  const nom = etablissement.nom || code;
  const basculer = async () => {
    if (!exigerConnexion(adresseCourante(), "favori")) return;
    const methode = E.favoris.has(code) ? "DELETE" : "PUT";
    const occuper = (occupe: boolean) => {
      const montre = vivant(coeur);
      if (montre) montre.disabled = occupe;
    };
    occuper(true);
    let reponse: ReponseApi;
    try {
      reponse = await ecrireFavori(methode, code);
    } catch {
      occuper(false);
      return informer("Favoris", "Serveur injoignable : réessayez.");
    }
    occuper(false);
    if (!reponse.success) return informer("Favoris", reponse.message || "Action refusée.");
    retenirFavoris(reponse.data);
    const montre = vivant(coeur);
    if (!montre) return;
    dessiner(montre, code, nom);
    if (E.favoris.has(code)) animer(montre, BATTEMENT, 280);
  };
  const coeur = bouton("", classe, (evenement) => {
    // The card or link that holds the heart must not open.
    evenement.preventDefault();
    evenement.stopPropagation();
    void basculer();
  });
  dessiner(coeur, code, nom);
  return coeur;
}
