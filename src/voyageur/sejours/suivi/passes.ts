import { adresseCourante } from "../../../commun/adresse.ts";
import { outilsPresents } from "../../../commun/coque.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { noterConnus } from "../../../commun/sejours-connus.ts";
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

/** Asks once; `retour` tells that the application has just come back to the foreground. */
export type Passe = (retour: boolean) => void;

/** How long a request keeps the next one waiting; a confirmation code lives hardly longer. */
const PATIENCE = 5000;
/** Requests under way over all routes: a silent server must leave the browser some of its six connections. */
const ENSEMBLE = 4;

interface Envoi {
  appel: AbortController;
  debut: number;
}

/**
 * By route, those whose answer may still come, the oldest first: two at most. Each account has its own: what the last one
 * asked for is never answered.
 */
const EN_COURS = new EtatCompte(() => new Map<string, Envoi[]>());

/**
 * The passes over one route, while a session is open and someone is looking: a phone in a pocket asks nothing. What
 * is slow to answer is asked again beside, since it may be lost: the first request keeps its chance, the second is
 * renewed. Coming back to the foreground asks anew at once.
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
    // Without an answer, the next pass catches up.
    const reponse = await outils.appeler("GET", route, null, null, envoi.appel.signal).catch(() => null);
    const rang = enCours.indexOf(envoi);
    if (rang < 0) return;
    // What an older request would still bring is old news.
    const depasses = reponse?.success ? enCours.splice(0, rang + 1) : enCours.splice(rang, 1);
    for (const { appel } of depasses) appel.abort();
    if (reponse?.success) traiter(reponse.data);
  };
}

/** A stay that is shown must not go on saying the contrary of the bubble over it. */
function apprendre(annonces: AnnonceSuivi[]): void {
  annoncer(annonces);
  if (annonces.length > 0 && adresseCourante().startsWith("#/sejour")) outilsPresents()?.rafraichir();
}

const passeReservations = surveiller(RESERVATIONS, (data) => {
  const { en_cours, passees } = lireReservations(data);
  const toutes = [...en_cours, ...passees];
  const vus = lireSuivi();
  const annonces = annoncesReservations(toutes, vus, Date.now());
  noterConnus(...annonces.flatMap((annonce) => ("c" in annonce ? annonce.c.reference : [])));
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

/** One pass over the traveller's reservations and restaurant orders. */
export const surveillerSuivi: Passe = (retour) => {
  passeReservations(retour);
  surveillerResto(retour);
};
