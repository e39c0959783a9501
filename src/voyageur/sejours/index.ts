import { lireAdresse } from "./adresses.ts";
import { allerPayer, allerReclamer } from "./detail/defilement.ts";
import { ecranDetail } from "./detail/ecran.ts";
import { travailDe } from "./detail/travail.ts";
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
  const zone = ecranDetail(lue.code, lue.reference);
  if (!zone) return true;
  if (lue.payer) allerPayer();
  if (lue.reclamer) {
    travailDe(zone).onglet = "reclamation";
    allerReclamer();
  }
  return true;
}

window.QUORVEL_SEJOURS = { route, tableau: tableauReservations, demarrer };
