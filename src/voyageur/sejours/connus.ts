import { outils } from "../../commun/coque.ts";
import type { ListesReservations } from "../../commun/serveur/reservation.ts";

/**
 * Remembers that the traveller has seen the current and coming stays: they are then never mistaken for a new booking
 * whose answer was lost. Call it when a screen draws them, not when their list arrives: the traveller may have left.
 */
export function noterMontrees({ en_cours }: ListesReservations): void {
  outils().noterSejoursVus(...en_cours.map(({ reference }) => reference));
}
