import type { PlanHotel, Reservation } from "../../demo-reception/publie.ts";

const FORMAT_REF = /^DEMO-R-\d{4}$/;
/** References drawn by the application, in the form of the establishment's desktop software. */
const FORMAT_REF_PC = /^[A-Z\d]\d{2}-[A-Z\d]{4}-[A-Z\d]\d{9}$/;

export type Recherche = { ok: true; reservation: Reservation } | { ok: false; erreur: string };

/** A reference as typed or scanned, in the form in which references are kept. */
export const normaliserRef = (saisie: unknown): string =>
  String(saisie ?? "")
    .replace(/\s/g, "")
    .toUpperCase();

const formatConnu = (ref: string): boolean => FORMAT_REF.test(ref) || FORMAT_REF_PC.test(ref);

/** What to answer when no reservation bears this reference. */
export function raisonIntrouvable(ref: string): string {
  if (!ref) return "Saisissez la référence de la réservation (exemple : DEMO-R-1043).";
  return formatConnu(ref)
    ? `Aucune réservation ne correspond à la référence ${ref}.`
    : "Référence invalide : DEMO-R- suivi de 4 chiffres, ou référence QUORVEL (exemple : G26-R8F4-P000000010).";
}

export const reservationDe = ({ reservations }: PlanHotel, ref: string): Reservation | undefined =>
  reservations.find((reservation) => reservation.ref === ref);

export function trouverReservation(plan: PlanHotel, saisie: unknown): Recherche {
  const ref = normaliserRef(saisie);
  const reservation = formatConnu(ref) ? reservationDe(plan, ref) : undefined;
  return reservation ? { ok: true, reservation } : { ok: false, erreur: raisonIntrouvable(ref) };
}
