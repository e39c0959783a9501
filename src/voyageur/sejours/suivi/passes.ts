import { outilsPresents } from "../../../commun/coque.ts";
import { lireCommandes } from "../../../commun/serveur/commande.ts";
import { lireReservations } from "../../../commun/serveur/reservation.ts";
import { annoncesCommandes, annoncesReservations, etapeResto, etatSuivi } from "./annonces.ts";
import { annoncer } from "./bulles.ts";
import { ecrireSuivi, ecrireSuiviResto, lireSuivi, lireSuiviResto } from "./memoire.ts";

/** Asks once; `reprise` tells that the application has just come back to the foreground. */
export type Passe = (reprise: boolean) => void;

/** How long a pass stands in the way of the next ones; a confirmation code lives hardly longer. */
const PATIENCE = 5000;

/**
 * The passes over one route, while a session is open and someone is looking: a phone in a pocket asks nothing. One
 * request at most is under way, or those that a silent server holds would take every connection of the browser. Coming
 * back to the foreground asks anew, since what was asked before may be lost.
 */
export function surveiller(route: string, traiter: (data: unknown) => void): Passe {
  let enCours: { appel: AbortController; debut: number } | null = null;
  return async (reprise) => {
    const outils = outilsPresents();
    if (!outils?.connecte() || document.visibilityState !== "visible") return;
    if (enCours && !reprise && Date.now() - enCours.debut < PATIENCE) return;
    enCours?.appel.abort();
    const envoi = { appel: new AbortController(), debut: Date.now() };
    enCours = envoi;
    // Without an answer, the next pass catches up.
    const reponse = await outils.appeler("GET", route, null, null, envoi.appel.signal).catch(() => null);
    if (enCours !== envoi) return;
    enCours = null;
    if (reponse?.success) traiter(reponse.data);
  };
}

const passeReservations = surveiller("clients/moi/reservations", (data) => {
  const { en_cours, passees } = lireReservations(data);
  const toutes = [...en_cours, ...passees];
  const annonces = annoncesReservations(toutes, lireSuivi(), Date.now());
  ecrireSuivi(new Map(toutes.map((c) => [c.reference, etatSuivi(c)])));
  annoncer(annonces);
});

const surveillerResto = surveiller("clients/moi/restaurant/commandes", (data) => {
  const commandes = lireCommandes(data);
  if (!commandes) return;
  const annonces = annoncesCommandes(commandes, lireSuiviResto(), Date.now());
  ecrireSuiviResto(new Map(commandes.map((r) => [r.reference, etapeResto(r)])));
  annoncer(annonces);
});

/** One pass over the traveller's reservations and restaurant orders. */
export const surveillerSuivi: Passe = (reprise) => {
  passeReservations(reprise);
  surveillerResto(reprise);
};
