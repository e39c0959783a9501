import { lireReservations } from "../../commun/serveur/reservation.ts";
import { lireAdresse } from "./adresses.ts";
import { allerPayer } from "./detail/defilement.ts";
import { ecranDetail } from "./detail/ecran.ts";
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
  const ouvert = ecranDetail(lue.code, lue.reference);
  if (lue.payer && ouvert) allerPayer();
  return true;
}

window.QUORVEL_SEJOURS = {
  route,
  tableau: tableauReservations,
  demarrer,
  lireReservations,
};
