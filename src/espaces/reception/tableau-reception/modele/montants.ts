import { montant } from "../../../../commun/argent.ts";
import type { Catalogue, Ton } from "../../../../commun/espaces/catalogue.ts";
import {
  chambreReservee,
  estArrivee,
  etatReservation,
  type MontantsSejour,
  montantsSejour,
  RESERVATION_ACTIVE,
  recuePayee,
} from "../../../../commun/espaces/reservations.ts";
import { tarifsNuitee } from "../../../../commun/espaces/tarifs.ts";
import { NON_DISPONIBLE } from "../../../../commun/textes.ts";
import type { Reservation } from "../../demo-reception/publie.ts";
import { planHotel } from "./plan.ts";

type Facturee = Pick<Reservation, "type" | "nuits" | "statut" | "remise" | "paye" | "historique">;

/** Amounts of a booking, at the current nightly rate (`nuitee`). null: the room type has no rate. */
export function montantsReservation(
  D: Catalogue,
  reservation: Facturee,
): (MontantsSejour & { nuitee: number }) | null {
  const { type, nuits, remise, paye = 0, statut } = reservation;
  const nuitee = tarifsNuitee(D).get(type);
  if (nuitee === undefined) return null;
  const recu = recuePayee(reservation) ? null : paye;
  return { nuitee, ...montantsSejour(nuitee * nuits, { remise, paye: recu }, !RESERVATION_ACTIVE[statut]) };
}

/** Labels and amounts of a booking. Amounts of 0 are left out. */
function lignes(D: Catalogue, reservation: Reservation): [libelle: string, valeur: string][] {
  const montants = montantsReservation(D, reservation);
  if (!montants) return [["Montant estimé", NON_DISPONIBLE]];
  const { remise, net, paye, creance } = montants;
  const sommes: [string, number, string?][] = [
    ["Remise", remise, "− "],
    ["Montant estimé", net],
    // Left out if the badge "Confirmée", without "à payer", already says that all is paid.
    ["Réglé", reservation.statut === "Confirmée" && recuePayee(reservation) ? 0 : paye],
    ["Reste à payer", creance],
  ];
  return sommes
    .filter(([, somme]) => somme > 0)
    .map(([libelle, somme, signe = ""]) => [libelle, signe + montant(somme)]);
}

interface ResumeReservation {
  /** Text and colour of the badge. */
  etat: [texte: string, ton: Ton];
  /** Room number, or words that say when a room will be given. Empty: the booking is cancelled. */
  numero: string;
  montants: [libelle: string, valeur: string][];
}

/** Summary of a booking, for the workspaces other than the reception. */
export function resumerReservation(D: Catalogue, reservation: Reservation): ResumeReservation {
  const attente = estArrivee(reservation) ? "à attribuer" : "attribué à l’arrivée";
  const numero = chambreReservee(planHotel(), reservation);
  return {
    etat: etatReservation(reservation),
    numero: numero ?? (RESERVATION_ACTIVE[reservation.statut] ? attente : ""),
    montants: lignes(D, reservation),
  };
}
