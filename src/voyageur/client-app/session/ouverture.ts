import { adresseInterne, estConnexion } from "../../../commun/adresse.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { reprise } from "../../../commun/reprise.ts";
import { type ReponseApi, raisonEchec } from "../../../commun/serveur/reponse.ts";
import { accorderBarres } from "../cadre.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { paramsRoute, remplacer } from "../navigation/adresses.ts";
import { vieApresAction } from "../vie/rafraichissement.ts";
import { garderJeton, jeton } from "./jeton.ts";
import { CONNEXION_MANQUEE } from "./motifs.ts";
import { chargerCompte, connecte, estQuittee } from "./session.ts";

/** This file opens a session, then leads the traveller to where they were going. */

/** Leads from the sign-in to `retour`. Any other screen stays, and is refreshed for the new session. */
function entrer(retour: string | null): void {
  if (!estConnexion()) {
    accorderBarres();
    vieApresAction();
  }
  // The previous history entry is `retour`: a second one would make Back seem to do nothing.
  else if (estQuittee(retour)) history.back();
  else remplacer(retour ?? "#/accueil");
}

/** Called when the account comes late: the application has started, or the sign-in has ended, without it. */
export const entrerTard = (): void => entrer(adresseInterne(paramsRoute().get("retour")));

/** Asks again for an account that failed to load, until it comes or the session changes. */
export async function rattraperSession(): Promise<void> {
  const porteur = jeton();
  while (porteur) {
    await reprise();
    if (connecte() || jeton() !== porteur) return;
    if (await chargerCompte()) return entrerTard();
  }
}

/** Opens the session after a sign-in or a registration that the server accepted. */
export async function apresConnexion(reponse: ReponseApi, retour: string | null): Promise<void> {
  const porteur = texte(objet(reponse.data).jeton) || null;
  garderJeton(porteur);
  E.session = {};
  const ouverture = chargerCompte();
  E.ouverture = ouverture;
  const ouverte = await ouverture;
  if (E.ouverture === ouverture) E.ouverture = null;
  // Another sign-in has replaced this session meanwhile.
  if (jeton() && jeton() !== porteur) return;
  entrer(retour);
  // If the account hasn't loaded, the next screen may ask to sign in again: a window says why.
  if (ouverte) return;
  const raison = raisonEchec(E.session.reponse ?? null, CONNEXION_MANQUEE);
  const fermer = informer("Connexion", raison, undefined, { survivre: true });
  // Closes the window once the session is open: what it says would be wrong.
  void rattraperSession().then(() => connecte() && fermer());
}
