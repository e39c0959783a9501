import { adresseCourante } from "../../../commun/adresse.ts";
import { racineApi } from "../../../commun/configuration.ts";
import { quandVenus } from "../../../commun/pieces.ts";
import { insister } from "../../../commun/reprise.ts";
import { attendre, avecPatience } from "../../../commun/reseau.ts";
import { lireCompte } from "../../../commun/serveur/compte.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { CLE_PHOTO, ecrire } from "../../../commun/stockage.ts";
import { appeler } from "../api.ts";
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

/** Milliseconds that the opening of a session waits for the favourites. */
const COEURS = 2000;
/** Milliseconds between two checks, while a sign-in is under way. */
const GUET = 500;

/** Waits for the favourites, and asks again while the server fails. They may come long after the account. */
export async function accueillirCoeurs(coeurs?: Promise<ReponseApi | null>): Promise<void> {
  const porteur = jeton();
  const favoris = await insister(FAVORIS, () => jeton() === porteur, coeurs);
  if (!favoris?.success) return;
  const attendus = E.favorisAttendus;
  retenirFavoris(favoris.data);
  if (!attendus) return;
  // Leaves the home page of "Mon espace" as it is while the traveller is using it: `vieRedessiner` would draw it anew.
  if (contenu().quorvelVisite?.entamee) vieApresAction();
  else vieRedessiner();
}

/** Identifier of the last account that signed in, kept after its session ends. */
let dernier = "";

/** Opens the session whose token is kept. Returns whether its account has loaded. */
export async function chargerCompte(): Promise<boolean> {
  const porteur = jeton();
  if (!porteur || !racineApi()) return false;
  // Favourites are asked for once. Later calls only check the account: the hearts shown may be newer.
  const coeurs = E.session.voyageur === undefined ? appeler("GET", FAVORIS).catch(() => null) : null;
  let compte: ReponseApi;
  let premiers: ReponseApi | null;
  try {
    compte = await appeler("GET", "clients/moi");
    // Late favourites don't keep the session from opening.
    premiers = await Promise.race([coeurs, attendre(COEURS)]);
  } catch {
    return false;
  }
  // Another sign-in has replaced the token meanwhile.
  if (jeton() !== porteur) return false;
  E.session.reponse = compte;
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
  // Favourites already known stay until newer ones come, unless the account has changed.
  if (connu !== E.moi.id) {
    retenirFavoris(null);
    E.favorisAttendus = !premiers?.success;
  }
  if (coeurs) void accueillirCoeurs(coeurs);
  quandVenus(["QUORVEL_PHOTO"], () => E.moi && window.QUORVEL_PHOTO?.synchroniser(E.moi));
  return true;
}

/** Updates the traveller's name after they have corrected it. The home page of "Mon espace" shows it. */
export function renommer(nom: string): void {
  if (!E.moi) return;
  E.moi.nom_complet = nom;
  vieRedessiner();
}

/** Address of the screen just before the sign-in in the history. null: the sign-in replaced it there. */
let quittee: string | null = null;

export const estQuittee = (adresse: string | null): boolean => adresse !== null && adresse === quittee;

/**
 * Returns whether a session is open, for screens and buttons that need one. If not, leads to the sign-in: the caller
 * then draws nothing.
 */
export function exigerConnexion(retour?: string, motif?: string): boolean {
  if (connecte()) {
    const { quorvelVisite } = contenu();
    if (quorvelVisite && enDispatch()) quorvelVisite.privee = true;
    return true;
  }
  const passe = passeCourante();
  if (passe?.fond) {
    // A refresh never leads to another screen: its hidden copy is dropped instead.
    passe.manquee = true;
    return false;
  }
  const adresse =
    `#/connexion?retour=${encodeURIComponent(retour ?? adresseCourante())}` +
    (motif ? `&motif=${encodeURIComponent(motif)}` : "");
  // While a screen is being drawn, the sign-in takes its place in the history: Back then leads to the screen before it.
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
