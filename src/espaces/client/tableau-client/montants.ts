import type { MontantsReservation, ReservationCalculee } from "./publie.ts";

/** An unknown rate counts 0, and a cancelled reservation owes nothing. */
export function montantsResa(
  { nuits, chambre, statut, remise = 0, paye = 0 }: ReservationCalculee,
  tarifs: ReadonlyMap<string, number>,
): MontantsReservation {
  const total = nuits * (tarifs.get(chambre) ?? 0);
  const net = total - remise;
  return { total, remise, net, paye, creance: statut === "Annulée" ? 0 : Math.max(0, net - paye) };
}
