import { adresseCourante, adresseEtablissement } from "../../../commun/adresse.ts";
import { bouton } from "../../../commun/elements.ts";
import { animer } from "../../../commun/mouvement.ts";
import { enPanne, raisonEchec } from "../../../commun/serveur/reponse.ts";
import { vivant } from "../../../commun/vivant.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { annoncerManque } from "../manque.ts";
import { accueillirCoeurs, exigerConnexion } from "../session/session.ts";
import { basculerFavori, dessinerCoeur } from "./favoris.ts";

const RAISONS = { refus: "Action refusée.", injoignable: "Serveur injoignable : réessayez." };

const BATTEMENT = [{ transform: "none" }, { transform: "scale(1.25)" }, { transform: "none" }];

/** The heart that adds an establishment to the traveller's favourites, or takes it off. */
export function boutonFavori(
  etablissement: { code: string; nom: string },
  classe = "qc-favori",
): HTMLButtonElement {
  const { code } = etablissement;
  const nom = etablissement.nom || code;
  /** Returns the function that closes the window. */
  const refuser = (raison: string) => {
    const adresse = adresseEtablissement(code);
    const manque = { titre: "Favoris", raison, adresse, retour: "Voir l’établissement" };
    return (vivant(coeur) ? null : annoncerManque(manque)) ?? informer("Favoris", raison);
  };
  const basculer = async () => {
    if (!exigerConnexion(adresseCourante(), "favori")) return;
    const favori = E.favoris.has(code);
    const reponse = await basculerFavori(code);
    if (!reponse?.success) {
      const retirer = refuser(raisonEchec(reponse, RAISONS));
      // Without an answer, the server may have made the change all the same: once it says so, corrects the heart and
      // closes the window.
      if (enPanne(reponse)) void accueillirCoeurs().then(() => E.favoris.has(code) !== favori && retirer());
      return;
    }
    const montre = vivant(coeur);
    if (montre && E.favoris.has(code)) animer(montre, BATTEMENT, 280);
  };
  const coeur = bouton("", classe, () => void basculer());
  coeur.dataset.code = code;
  coeur.dataset.nom = nom;
  dessinerCoeur(coeur);
  return coeur;
}
