import { outils } from "../../commun/coque.ts";
import type { ResumeReservation } from "../../commun/serveur/reservation.ts";

/**
 * Remembers that the traveller has seen these stays, once `zone`, which lists them, is on the page: they are then never
 * mistaken for a new booking whose answer was lost.
 */
export function noterMontrees(zone: HTMLElement, reservations: readonly ResumeReservation[]): void {
  const { quandMontre, noterSejoursVus } = outils();
  quandMontre(zone, () => noterSejoursVus(...reservations.map(({ reference }) => reference)));
}
