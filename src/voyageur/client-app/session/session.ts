import { adresseCourante } from "../../../commun/adresse.ts";
import { objet, texte } from "../../../commun/lecture.ts";
import { lireCompte } from "../../../commun/serveur/compte.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler, avecPatience } from "../api.ts";
import { retenirFavoris } from "../catalogue/favoris.ts";
import { api } from "../configuration.ts";
import { E } from "../etat.ts";
import { informer } from "../fenetre.ts";
import { aller, enDispatch, estConnexion, pousser, remplacer } from "../navigation/adresses.ts";
import { passeCourante } from "../vie/passe.ts";
import { vieApresAction } from "../vie/rafraichissement.ts";
import { garderJeton, jeton } from "./jeton.ts";
import { CONNEXION_INJOIGNABLE } from "./motifs.ts";

/** The single test of an open session for the whole application. */
export function connecte(): boolean {
  return jeton() !== null && E.moi !== null;
}

function oublierSession(): void {
  garderJeton(null);
  window.QUORVEL_PHOTO?.set("");
}

/** Restores the session from the token held; yields whether the account is loaded. */
export async function chargerCompte(): Promise<boolean> {
  if (!jeton() || !api) return false;
  let reponses: [ReponseApi, ReponseApi];
  try {
    reponses = await avecPatience(
      Promise.all([appeler("GET", "clients/moi"), appeler("GET", "clients/moi/favoris")]),
    );
  } catch {
    return false;
  }
  const [compte, favoris] = reponses;
  if (compte.http === 401) {
    E.moi = null;
    retenirFavoris(null);
    oublierSession();
    return false;
  }
  if (!compte.success) return false;
  E.moi = lireCompte(compte.data);
  retenirFavoris(favoris.success ? favoris.data : null);
  window.QUORVEL_PHOTO?.synchroniser(E.moi);
  return true;
}

let verification = false;

/**
 * After a 401 of any route of the account, which alone ends nothing: the account tells whether the session is over.
 * The screen being read is then drawn anew, and its gate leads through the sign-in and back. The booking form stays as
 * it was filled in, and its next tap leads there.
 */
export async function verifierSession(): Promise<void> {
  if (verification || !jeton()) return;
  verification = true;
  await chargerCompte();
  verification = false;
  const adresse = adresseCourante();
  if (!jeton() && !adresse.startsWith("#/reserver/") && !estConnexion(adresse)) aller(adresse);
}

/** The screen that the sign-in was asked on, if the history holds it just before the sign-in. */
let quittee: string | null = null;

/**
 * The gate of the screens and gestures that need a session. Without one it leads to the sign-in screen and
 * answers false: the caller then draws nothing.
 */
export function exigerConnexion(retour?: string, motif?: string): boolean {
  if (connecte()) return true;
  const passe = passeCourante();
  if (passe?.fond) {
    // The session ended while the screen was being read: a refresh never leads elsewhere.
    passe.manquee = true;
    return false;
  }
  const adresse =
    `#/connexion?retour=${encodeURIComponent(retour ?? adresseCourante())}` +
    (motif ? `&motif=${encodeURIComponent(motif)}` : "");
  // A gated screen leaves no entry of its own: Back on the sign-in screen leads to the one before it.
  quittee = enDispatch() ? null : adresseCourante();
  if (quittee) pousser(adresse);
  else remplacer(adresse);
  return false;
}

/** After a sign-in or a registration that the server accepted. */
export async function apresConnexion(reponse: ReponseApi, retour: string | null): Promise<void> {
  garderJeton(texte(objet(reponse.data).jeton) || null);
  const ouverte = await chargerCompte();
  // The traveller has gone on without waiting: what is being read stays, and learns of the session.
  if (!estConnexion(adresseCourante())) vieApresAction();
  // Asked on the screen that it leads back to: a second entry of it would leave Back without effect once.
  else if (retour && retour === quittee) history.back();
  else remplacer(retour ?? "#/accueil");
  // Accepted, but without its account: the next screen may ask to sign in again, and must not do so without a word.
  if (!ouverte) informer("Connexion", CONNEXION_INJOIGNABLE, undefined, true);
}

/** Signs out: the phone forgets the session whatever the server answers. */
export async function deconnecter(): Promise<void> {
  if (jeton()) await avecPatience(appeler("DELETE", "clients/sessions/courante")).catch(() => {});
  oublierSession();
  history.replaceState(null, "", `${location.pathname}#/accueil`);
  location.reload();
}
