import { ouvrirReclamationsGerant } from "../../espaces/client/reclamations-gerant/fenetre.ts";
import { presenterRechercheSejour } from "../../espaces/client/reservation/parcours.ts";
import { rendreCuisine } from "../../espaces/cuisine/file/file.ts";
import { accueilGerant } from "../../espaces/gerant/accueil/accueil.ts";
import { afficherResultatResaG } from "../../espaces/gerant/reservations/decision.ts";
import { outilsArriveeR, rechercheArriveeR } from "../../espaces/reception/arrivee/recherche.ts";
import { ficheReservationR } from "../../espaces/reception/reservations/detail.ts";
import { tableauReservationsR } from "../../espaces/reception/reservations/tableau.ts";
import { ouvrirStockGerant } from "../../espaces/stock/demandes/gerant.ts";
import { traiterDemandeStock } from "../../espaces/stock/demandes/traitement.ts";
import { ECRANS } from "./inscriptions.ts";

/** The spaces' screens that stand in this script: a new one is added here, and declared in `inscriptions.ts`. */
export function inscrireEcrans(): void {
  Object.assign(ECRANS, {
    ouvrirReclamationsGerant,
    presenterRechercheSejour,
    rechercheArriveeR,
    outilsArriveeR,
    tableauReservationsR,
    ficheReservationR,
    accueilGerant,
    afficherResultatResaG,
    rendreCuisine,
    ouvrirStockGerant,
    traiterDemandeStock,
  } satisfies typeof ECRANS);
}
