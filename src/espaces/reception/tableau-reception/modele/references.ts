import type {} from "../../../client/demo-client/publie.ts";
import type { PlanHotel, Reservation } from "../../demo-reception/publie.ts";
import { projeterCreances } from "./creances.ts";
import { reprendreReservation } from "./en-ligne.ts";

/** Identifier of this reception's hotel among the traveller's hotels. */
const HOTEL = "demo";

const FORMAT_REF = /^DEMO-R-\d{4}$/;
/**
 * References given by the application, written like those of QUORVEL PC, the hotel's own software:
 * "G26-R8F4-P000000010".
 */
const FORMAT_REF_PC = /^[A-Z\d]\d{2}-[A-Z\d]{4}-[A-Z\d]\d{9}$/;

type Recherche = { ok: true; reservation: Reservation; importee?: true } | { ok: false; erreur: string };

/** Removes spaces from a reference and puts it in capitals, as in the records. */
export const normaliserRef = (saisie: unknown): string =>
  String(saisie ?? "")
    .replace(/\s/g, "")
    .toUpperCase();

const formatConnu = (ref: string): boolean => FORMAT_REF.test(ref) || FORMAT_REF_PC.test(ref);

/** Error message when no booking has this reference. */
function raisonIntrouvable(ref: string): string {
  if (!ref) return "Saisissez la référence de la réservation (exemple : DEMO-R-1043).";
  return formatConnu(ref)
    ? `Aucune réservation ne correspond à la référence ${ref}.`
    : "Référence invalide : DEMO-R- suivi de 4 chiffres, ou référence QUORVEL (exemple : G26-R8F4-P000000010).";
}

export const reservationDe = ({ reservations }: PlanHotel, ref: string): Reservation | undefined =>
  reservations.find((reservation) => reservation.ref === ref);

/**
 * Finds a booking by its reference. The traveller's online booking for this hotel joins the plan the first time it is
 * found, if the guest is still expected.
 */
export function trouverReservation(plan: PlanHotel, saisie: unknown): Recherche {
  const ref = normaliserRef(saisie);
  const connue = reservationDe(plan, ref);
  if (connue) return { ok: true, reservation: connue };
  const client = window.QUORVEL_CLIENT;
  const enLigne = client?.reservations.find((une) => une.ref === ref);
  if (!client || !enLigne) return { ok: false, erreur: raisonIntrouvable(ref) };
  const { hotel, statut } = enLigne;
  if (hotel !== HOTEL) {
    const erreur = `La réservation ${ref} concerne un autre établissement : elle ne peut pas être traitée ici.`;
    return { ok: false, erreur };
  }
  if (statut !== "En attente de paiement" && statut !== "Confirmée") {
    return { ok: false, erreur: `La réservation ${ref} est « ${statut} » : aucune arrivée à traiter.` };
  }
  const reservation = reprendreReservation(client, enLigne, statut);
  plan.reservations.push(reservation);
  projeterCreances(plan);
  return { ok: true, reservation, importee: true };
}
