import { adresseInterne, estConnexion } from "../../../commun/adresse.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { reprise } from "../../../commun/reprise.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { accorderBarres } from "../cadre.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { paramsRoute, remplacer } from "../navigation/adresses.ts";
import { vieApresAction } from "../vie/rafraichissement.ts";
import { garderJeton, jeton } from "./jeton.ts";
import { CONNEXION_INJOIGNABLE } from "./motifs.ts";
import { chargerCompte, connecte, estQuittee } from "./session.ts";

/** Where the traveller goes on once a session has opened. */

/** The sign-in leads on to `retour`. What is being read elsewhere stays, and learns of the session. */
function entrer(retour: string | null): void {
  if (!estConnexion()) {
    accorderBarres();
    vieApresAction();
  }
  // Asked on the screen that it leads back to: a second entry of it would leave Back without effect once.
  else if (estQuittee(retour)) history.back();
  else remplacer(retour ?? "#/accueil");
}

/** The account that the start no longer waited for has come. */
export const entrerTard = (): void => entrer(adresseInterne(paramsRoute().get("retour")));

/** A session whose account couldn't be had opens when it can: what is being read meanwhile learns of it. */
export async function rattraperSession(): Promise<void> {
  const porteur = jeton();
  while (porteur) {
    await reprise();
    if (connecte() || jeton() !== porteur) return;
    if (await chargerCompte()) return entrerTard();
  }
}

/** After a sign-in or a registration that the server accepted. */
export async function apresConnexion(reponse: ReponseApi, retour: string | null): Promise<void> {
  const porteur = texte(objet(reponse.data).jeton) || null;
  garderJeton(porteur);
  E.session = {};
  const ouverture = chargerCompte();
  E.ouverture = ouverture;
  const ouverte = await ouverture;
  if (E.ouverture === ouverture) E.ouverture = null;
  // Another sign-in has been faster.
  if (jeton() && jeton() !== porteur) return;
  entrer(retour);
  // Accepted, but without its account: the next screen may ask to sign in again, and must not do so without a word.
  if (ouverte) return;
  const fermer = informer("Connexion", CONNEXION_INJOIGNABLE, undefined, true);
  // It would be wrong once the session is open.
  void rattraperSession().then(() => connecte() && fermer());
}
