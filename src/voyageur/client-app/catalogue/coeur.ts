import { adresseCourante, adresseEtablissement } from "../../../commun/adresse.ts";
import { bouton } from "../../../commun/elements.ts";
import { animer } from "../../../commun/mouvement.ts";
import { raisonEchec } from "../../../commun/serveur/reponse.ts";
import { vivant } from "../../../commun/vivant.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { annoncerManque } from "../manque.ts";
import { exigerConnexion } from "../session/session.ts";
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
  const refuser = (raison: string) => {
    const adresse = adresseEtablissement(code);
    const manque = { titre: "Favoris", raison, adresse, retour: "Voir l’établissement" };
    if (vivant(coeur) || !annoncerManque(manque)) informer("Favoris", raison);
  };
  const basculer = async () => {
    if (!exigerConnexion(adresseCourante(), "favori")) return;
    const reponse = await basculerFavori(code);
    if (!reponse?.success) return refuser(raisonEchec(reponse, RAISONS));
    const montre = vivant(coeur);
    if (montre && E.favoris.has(code)) animer(montre, BATTEMENT, 280);
  };
  const coeur = bouton("", classe, () => void basculer());
  coeur.dataset.code = code;
  coeur.dataset.nom = nom;
  dessinerCoeur(coeur);
  return coeur;
}
