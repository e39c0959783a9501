import type { Ton } from "./catalogue.ts";

/** How a reservation of the hotel plan stands. */
export const STATUTS_RESERVATION = ["Confirmée", "En attente de paiement", "Annulée"] as const;
export type StatutReservation = (typeof STATUTS_RESERVATION)[number];

export const TON_RESERVATION: Readonly<Record<StatutReservation, Ton>> = {
  Confirmée: "ok",
  "En attente de paiement": "attente",
  Annulée: "neutre",
};
