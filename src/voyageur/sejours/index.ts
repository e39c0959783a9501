import { lireReservations } from "../../commun/serveur/reservation.ts";
import { lireAdresse, routeReservation } from "./adresses.ts";
import { allerPayer, allerReclamer } from "./detail/defilement.ts";
import { ecranDetail } from "./detail/ecran.ts";
import { etatComplet } from "./detail/travail.ts";
import { ecranListe } from "./liste.ts";
import "./publie.ts";
import { demarrer } from "./suivi/demarrer.ts";
import { tableauReservations } from "./tableau.ts";

function route(adresse: string): boolean {
  if (adresse === "#/sejours") {
    ecranListe();
    return true;
  }
  const lue = lireAdresse(adresse);
  if (!lue) return false;
  if (!ecranDetail(lue.code, lue.reference)) return true;
  if (lue.payer) allerPayer();
  if (lue.reclamer) {
    etatComplet(routeReservation(lue.code, lue.reference)).actif = "reclamation";
    allerReclamer();
  }
  return true;
}

window.QUORVEL_SEJOURS = {
  route,
  tableau: tableauReservations,
  demarrer,
  lireReservations,
};
