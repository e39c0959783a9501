import { outils } from "../../commun/coque.ts";
import { type ListesReservations, lireReservations } from "../../commun/serveur/reservation.ts";

/**
 * Reads the stays for a screen that lists them. Remembers that the traveller has seen the current and coming ones: they
 * are then never mistaken for a new booking whose answer was lost.
 */
export function lireListesMontrees(data: unknown): ListesReservations {
  const listes = lireReservations(data);
  outils().noterSejoursVus(...listes.en_cours.map(({ reference }) => reference));
  return listes;
}
