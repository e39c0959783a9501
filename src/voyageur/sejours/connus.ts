import { noterConnus } from "../../commun/sejours-connus.ts";
import { type ListesReservations, lireReservations } from "../../commun/serveur/reservation.ts";

/**
 * Reads the stays for a screen that lists them, and remembers that the traveller has seen the current and coming ones.
 */
export function lireListesMontrees(data: unknown): ListesReservations {
  const listes = lireReservations(data);
  noterConnus(...listes.en_cours.map(({ reference }) => reference));
  return listes;
}
