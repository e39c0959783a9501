import { type MontantsSejour, montantsSejour } from "../../../commun/espaces/reservations.ts";
import type { ReservationCalculee } from "./publie.ts";

/** Amounts of a booking. A room type without a known rate counts as 0. */
export const montantsResa = (
  { nuits, chambre, statut, remise, paye = 0 }: ReservationCalculee,
  tarifs: ReadonlyMap<string, number>,
): MontantsSejour =>
  montantsSejour(nuits * (tarifs.get(chambre) ?? 0), { remise, paye }, statut === "Annulée");
