import { adresseCourante } from "../../../commun/adresse.ts";
import { racineApi } from "../../../commun/configuration.ts";
import { quandVenus } from "../../../commun/pieces.ts";
import { insister } from "../../../commun/reprise.ts";
import { attendre } from "../../../commun/reseau.ts";
import { lireCompte } from "../../../commun/serveur/compte.ts";
import { enPanne, type ReponseApi } from "../../../commun/serveur/reponse.ts";
import { CLE_PHOTO, ecrire } from "../../../commun/stockage.ts";
import { appeler, avecPatience } from "../api.ts";
import { FAVORIS, retenirFavoris } from "../catalogue/favoris.ts";
import { E } from "../etat.ts";
import { attendreRechargement } from "../fenetre.ts";
import { enDispatch, pousser, remplacer } from "../navigation/adresses.ts";
import { interrompre } from "../navigation/visites.ts";
import { contenu } from "../vie/etat.ts";
import { passeCourante } from "../vie/passe.ts";
import { vieApresAction, vieRedessiner } from "../vie/rafraichissement.ts";
import { connexionEnCours } from "./en-cours.ts";
import { garderJeton, jeton } from "./jeton.ts";

/** The single test of an open session for the whole application. */
export function connecte(): boolean {
  return jeton() !== null && E.moi !== null;
}

function oublierSession(): void {
  garderJeton(null);
  ecrire(CLE_PHOTO, null);
  window.QUORVEL_PHOTO?.appliquer();
}

/** How long the account waits for its hearts. */
const COEURS = 2000;
/** How often it is looked whether a sign-in is over. */
const GUET = 500;

/** Takes the hearts in when they come, be it long after the account, or after failures. */
async function accueillirCoeurs(coeurs: Promise<ReponseApi | null>): Promise<void> {
  const porteur = jeton();
  const favoris = await insister(FAVORIS, () => jeton() === porteur, coeurs);
  if (!favoris) return;
  const attendus = E.favorisAttendus;
  if (favoris.success) retenirFavoris(favoris.data);
  if (!attendus) return;
  E.favorisAttendus = false;
  // Nobody sees the home of the personal space begin anew under their finger.
  if (contenu().quorvelVisite?.entamee) vieApresAction();
  else vieRedessiner();
}

/** The last account that signed in, and may have left since. */
let dernier = "";

/** Opens the session of the token held; yields whether its account is loaded. */
export async function chargerCompte(): Promise<boolean> {
  const porteur = jeton();
  if (!porteur || !racineApi()) return false;
  // An account that is only asked whether it still stands has its hearts, newer ones perhaps.
  const coeurs = E.session.voyageur === undefined ? appeler("GET", FAVORIS).catch(() => null) : null;
  let compte: ReponseApi;
  let premiers: ReponseApi | null;
  try {
    compte = await appeler("GET", "clients/moi");
    // The hearts alone keep nobody out.
    premiers = await Promise.race([coeurs, attendre(COEURS)]);
  } catch {
    return false;
  }
  // Another sign-in has been faster.
  if (jeton() !== porteur) return false;
  if (compte.http === 401) {
    if (E.moi) interrompre(E.moi.id);
    E.moi = null;
    retenirFavoris(null);
    oublierSession();
    return false;
  }
  if (!compte.success) return false;
  while (connexionEnCours()) await attendre(GUET);
  if (jeton() !== porteur) return false;
  const connu = E.moi?.id;
  E.moi = lireCompte(compte.data);
  if (dernier && dernier !== E.moi.id) E.voyageur++;
  dernier = E.moi.id;
  E.session.voyageur = E.voyageur;
  // A list that can't be read again leaves the one held.
  if (connu !== E.moi.id) {
    retenirFavoris(null);
    E.favorisAttendus = enPanne(premiers);
  }
  if (coeurs) void accueillirCoeurs(coeurs);
  quandVenus(["QUORVEL_PHOTO"], () => E.moi && window.QUORVEL_PHOTO?.synchroniser(E.moi));
  return true;
}

/** The traveller has corrected their name. The screen shown by then may be the personal space's home, which greets by it. */
export function renommer(nom: string): void {
  if (!E.moi) return;
  E.moi.nom_complet = nom;
  vieRedessiner();
}

/** The screen that the sign-in was asked on, if the history holds it just before the sign-in. */
let quittee: string | null = null;

export const estQuittee = (adresse: string | null): boolean => adresse !== null && adresse === quittee;

/**
 * The gate of the screens and gestures that need a session. Without one it leads to the sign-in screen and
 * answers false: the caller then draws nothing.
 */
export function exigerConnexion(retour?: string, motif?: string): boolean {
  if (connecte()) {
    const { quorvelVisite } = contenu();
    if (quorvelVisite && enDispatch()) quorvelVisite.privee = true;
    return true;
  }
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

/** Signs out: the phone forgets the session whatever the server answers. */
export async function deconnecter(): Promise<void> {
  if (jeton()) {
    const fin = appeler("DELETE", "clients/sessions/courante");
    attendreRechargement("Déconnexion…");
    await avecPatience(fin).catch(() => {});
  }
  oublierSession();
  history.replaceState(null, "", `${location.pathname}#/accueil`);
  location.reload();
}
