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

/** What a reservation comes to at the nightly rate now in force, `nuitee`; null without one. */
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

/** Line by line; what is nothing is left out. */
function lignes(D: Catalogue, reservation: Reservation): [libelle: string, valeur: string][] {
  const montants = montantsReservation(D, reservation);
  if (!montants) return [["Montant estimé", NON_DISPONIBLE]];
  const { remise, net, paye, creance } = montants;
  const sommes: [string, number, string?][] = [
    ["Remise", remise, "− "],
    ["Montant estimé", net],
    // A badge that says "Confirmée" alone tells that nothing is left to pay.
    ["Réglé", reservation.statut === "Confirmée" && recuePayee(reservation) ? 0 : paye],
    ["Reste à payer", creance],
  ];
  return sommes
    .filter(([, somme]) => somme > 0)
    .map(([libelle, somme, signe = ""]) => [libelle, signe + montant(somme)]);
}

interface ResumeReservation {
  /** The text and the tone of its badge. */
  etat: [texte: string, ton: Ton];
  /** The number of her room, or when she will have one. */
  numero: string;
  montants: [libelle: string, valeur: string][];
}

/** What the other desks tell of a reservation. */
export function resumerReservation(D: Catalogue, reservation: Reservation): ResumeReservation {
  const attente = estArrivee(reservation) ? "à attribuer" : "attribué à l’arrivée";
  const numero = chambreReservee(planHotel(), reservation);
  return {
    etat: etatReservation(reservation),
    numero: numero ?? (RESERVATION_ACTIVE[reservation.statut] ? attente : ""),
    montants: lignes(D, reservation),
  };
}
