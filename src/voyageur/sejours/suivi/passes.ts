import { outilsPresents } from "../../../commun/coque.ts";
import { lireCommandes } from "../../../commun/serveur/commande.ts";
import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { lireReservations } from "../../../commun/serveur/reservation.ts";
import type { Outils } from "../../client-app/publie.ts";
import { annoncesCommandes, annoncesReservations, etapeResto, etatSuivi } from "./annonces.ts";
import { annoncer } from "./bulles.ts";
import { ecrireSuivi, ecrireSuiviResto, lireSuivi, lireSuiviResto } from "./memoire.ts";

/** The tools, while a session is open and someone is looking: a phone in a pocket asks nothing. */
export function outilsActifs(): Outils | null {
  const outils = outilsPresents();
  return outils?.connecte() && document.visibilityState === "visible" ? outils : null;
}

/**
 * Passes overlap when the server is slow. A reply that comes after that of a later pass is dropped: it would
 * announce a second time what has already been told.
 */
function numeroter(route: string, traiter: (reponse: ReponseApi) => void): (outils: Outils) => void {
  let partie = 0;
  let traitee = 0;
  return (outils) => {
    const numero = ++partie;
    outils.appeler("GET", route).then(
      (reponse) => {
        if (!reponse.success || numero < traitee) return;
        traitee = numero;
        traiter(reponse);
      },
      // The next pass catches up.
      () => {},
    );
  };
}

const passeReservations = numeroter("clients/moi/reservations", ({ data }) => {
  const { en_cours, passees } = lireReservations(data);
  const toutes = [...en_cours, ...passees];
  const annonces = annoncesReservations(toutes, lireSuivi(), Date.now());
  ecrireSuivi(new Map(toutes.map((c) => [c.reference, etatSuivi(c)])));
  annoncer(annonces);
});

const surveillerResto = numeroter("clients/moi/restaurant/commandes", ({ data }) => {
  const commandes = lireCommandes(data);
  if (!commandes) return;
  const annonces = annoncesCommandes(commandes, lireSuiviResto(), Date.now());
  ecrireSuiviResto(new Map(commandes.map((r) => [r.reference, etapeResto(r)])));
  annoncer(annonces);
});

/** One pass over the traveller's reservations and restaurant orders. */
export function surveillerSuivi(): void {
  const outils = outilsActifs();
  if (!outils) return;
  passeReservations(outils);
  surveillerResto(outils);
}
