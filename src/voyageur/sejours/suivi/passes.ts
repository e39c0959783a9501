import { adresseCourante } from "../../../commun/adresse.ts";
import { outils, outilsPresents } from "../../../commun/coque.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { lireCommandes } from "../../../commun/serveur/commande.ts";
import { lireReservations, RESERVATIONS } from "../../../commun/serveur/reservation.ts";
import {
  type AnnonceSuivi,
  annoncesCommandes,
  annoncesReservations,
  etapesVues,
  etatSuivi,
} from "./annonces.ts";
import { annoncer } from "./bulles.ts";
import { ecrireSuivi, ecrireSuiviResto, lireSuivi, lireSuiviResto } from "./memoire.ts";

/** Asks the server once. `retour`: the application has just come back to the foreground. */
export type Passe = (retour: boolean) => void;

/** How long to wait for an answer before asking again, in ms. Short, because a confirmation code soon expires. */
const PATIENCE = 5000;
/**
 * While this many requests wait for an answer, over all routes, no route gets a second request. The browser allows six
 * requests to a server, and other screens need some of them.
 */
const ENSEMBLE = 4;

interface Envoi {
  appel: AbortController;
  debut: number;
}

/**
 * Requests that wait for an answer, by route, oldest first: two at most. They are forgotten when someone else signs in:
 * `appeler` never answers requests of the account before.
 */
const EN_COURS = new EtatCompte(() => new Map<string, Envoi[]>());

/**
 * Returns a function that asks for `route`, if a session is open and the page is visible. If the last request has had
 * no answer for `PATIENCE` ms, the next call sends a second one beside it: the first may be lost, or only slow.
 */
export function surveiller(route: string, traiter: (data: unknown) => void): Passe {
  return async (retour) => {
    const outils = outilsPresents();
    if (!outils?.connecte() || document.visibilityState !== "visible") return;
    const tous = EN_COURS.courant;
    const enCours = tous.get(route) ?? [];
    tous.set(route, enCours);
    const dernier = enCours.at(-1);
    const attendre = enCours.length === 1 && Array.from(tous.values()).flat().length >= ENSEMBLE;
    if (dernier && !retour && (attendre || performance.now() - dernier.debut < PATIENCE)) return;
    if (enCours.length === 2) enCours.pop()?.appel.abort();
    const envoi = { appel: new AbortController(), debut: performance.now() };
    enCours.push(envoi);
    // If no answer comes, the next call asks again.
    const reponse = await outils.appeler("GET", route, null, null, envoi.appel.signal).catch(() => null);
    const rang = enCours.indexOf(envoi);
    if (rang < 0) return;
    // A success also ends the older requests: their answers would be out of date.
    const depasses = reponse?.success ? enCours.splice(0, rang + 1) : enCours.splice(rang, 1);
    for (const { appel } of depasses) appel.abort();
    if (reponse?.success) traiter(reponse.data);
  };
}

/** Shows the bubbles. If the screen shows stays, refreshes the screen too: it must not contradict the bubbles. */
function apprendre(annonces: AnnonceSuivi[]): void {
  annoncer(annonces);
  if (annonces.length > 0 && adresseCourante().startsWith("#/sejour")) outilsPresents()?.rafraichir();
}

const passeReservations = surveiller(RESERVATIONS, (data) => {
  const { en_cours, passees } = lireReservations(data);
  const toutes = [...en_cours, ...passees];
  const vus = lireSuivi();
  const annonces = annoncesReservations(toutes, vus, Date.now());
  const annulees = toutes.filter(({ etat }) => etat === "ANNULEE");
  // A cancelled stay must not be mistaken for a new booking whose answer was lost. But a stay that a bubble announces
  // may be this booking: if it counted as seen, "Confirmer la réservation" would book a second room.
  outils().noterSejoursVus(...annulees.map(({ reference }) => reference));
  ecrireSuivi(new Map(toutes.map((c) => [c.reference, etatSuivi(c, vus?.get(c.reference))])));
  apprendre(annonces);
});

const surveillerResto = surveiller("clients/moi/restaurant/commandes", (data) => {
  const commandes = lireCommandes(data);
  if (!commandes) return;
  const vues = lireSuiviResto();
  const annonces = annoncesCommandes(commandes, vues, Date.now());
  ecrireSuiviResto(etapesVues(commandes, vues));
  apprendre(annonces);
});

/** Asks once for the traveller's bookings and restaurant orders. */
export const surveillerSuivi: Passe = (retour) => {
  passeReservations(retour);
  surveillerResto(retour);
};
