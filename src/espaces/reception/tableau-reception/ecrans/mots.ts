import { jourDecale, jourLong, nomJourCourt } from "../../../../commun/dates.ts";
import { chambreReservee, confirmeeSansPaiement } from "../../../../commun/espaces/reservations.ts";
import { INSECABLE, majuscule } from "../../../../commun/typographie.ts";
import type { Reservation } from "../../demo-reception/publie.ts";
import { planHotel } from "../modele/plan.ts";

export const SANS_CHAMBRE = "Client arrivé, chambre à attribuer";

/** "En attente de paiement" is a status: who was confirmed without paying has left it. */
export const duPaiement = (reservations: readonly Reservation[]): string =>
  reservations.some(confirmeeSansPaiement) ? "À payer" : "Paiement en attente";

/** Its number, or nothing as long as the guest has none. */
export const chambreDe = (reservation: Reservation): string =>
  chambreReservee(planHotel(), reservation) ?? "";

export const pourcent = (taux: number): string => `${taux}${INSECABLE}%`;

/** Days are counted from today: "21 octobre 2026". */
export const dateLongue = (jour: number): string => jourLong(jourDecale(jour));

const PROCHES = new Map([
  [0, "Aujourd’hui"],
  [-1, "Hier"],
  [1, "Demain"],
]);

/** "Mer. 21", or the word for the days around today. */
export function jourCourt(jour: number): string {
  const date = jourDecale(jour);
  return PROCHES.get(jour) ?? majuscule(`${nomJourCourt(date)} ${date.getDate()}`);
}
