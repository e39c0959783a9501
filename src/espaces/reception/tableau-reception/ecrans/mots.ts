import { jourDecale, jourLong, nomJourCourt } from "../../../../commun/dates.ts";
import { chambreReservee, confirmeeSansPaiement } from "../../../../commun/espaces/reservations.ts";
import { INSECABLE, majuscule } from "../../../../commun/typographie.ts";
import type { Reservation } from "../../demo-reception/publie.ts";
import { planHotel } from "../modele/plan.ts";

export const SANS_CHAMBRE = "Client arrivé, chambre à attribuer";

/** Label for unpaid bookings. "Paiement en attente" would be wrong for a booking confirmed without payment. */
export const duPaiement = (reservations: readonly Reservation[]): string =>
  reservations.some(confirmeeSansPaiement) ? "À payer" : "Paiement en attente";

/** Room number, or "" while the guest has no room. */
export const chambreDe = (reservation: Reservation): string =>
  chambreReservee(planHotel(), reservation) ?? "";

export const pourcent = (taux: number): string => `${taux}${INSECABLE}%`;

/** "21 octobre 2026", from a number of days counted from today. */
export const dateLongue = (jour: number): string => jourLong(jourDecale(jour));

const PROCHES = new Map([
  [0, "Aujourd’hui"],
  [-1, "Hier"],
  [1, "Demain"],
]);

/** "Mer. 21"; yesterday, today and tomorrow are named instead. */
export function jourCourt(jour: number): string {
  const date = jourDecale(jour);
  return PROCHES.get(jour) ?? majuscule(`${nomJourCourt(date)} ${date.getDate()}`);
}
