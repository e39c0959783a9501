import type { Catalogue, Ton } from "./catalogue.ts";
import type { EtatChambre } from "./chambres.ts";
import { tarifsNuitee } from "./tarifs.ts";

/** How a reservation of the hotel plan stands. */
export const STATUTS_RESERVATION = ["Confirmée", "En attente de paiement", "Annulée"] as const;
export type StatutReservation = (typeof STATUTS_RESERVATION)[number];

type ParStatut<V> = Readonly<Record<StatutReservation, V>>;

export const TON_RESERVATION: ParStatut<Ton> = {
  Confirmée: "ok",
  "En attente de paiement": "attente",
  Annulée: "neutre",
};

/** The statuses as counts name them. */
export const NOMS_RESERVATIONS: ParStatut<string> = {
  Confirmée: "Confirmées",
  "En attente de paiement": "En attente de paiement",
  Annulée: "Annulées",
};

/** Whether the guest may still come, and a room be kept for her. */
export const RESERVATION_ACTIVE: ParStatut<boolean> = {
  Confirmée: true,
  "En attente de paiement": true,
  Annulée: false,
};

/** What tells whether a reservation is paid. */
interface Suivie {
  statut: StatutReservation;
  historique?: readonly { de: StatutReservation }[];
}

/** It was confirmed here while its payment was awaited: whoever confirms records none. */
export const confirmeeSansPaiement = ({ statut, historique = [] }: Suivie): boolean =>
  RESERVATION_ACTIVE[statut] &&
  statut !== "En attente de paiement" &&
  historique.some(({ de }) => de === "En attente de paiement");

/** Any other reservation came in paid, or was cancelled. */
export const aPayer = (reservation: Suivie): boolean =>
  reservation.statut === "En attente de paiement" || confirmeeSansPaiement(reservation);

/** The text and the tone of its badge. */
export const etatReservation = (reservation: Suivie, tons = TON_RESERVATION): [texte: string, ton: Ton] =>
  confirmeeSansPaiement(reservation)
    ? [`${reservation.statut} · à payer`, "attente"]
    : [reservation.statut, tons[reservation.statut]];

interface Logee {
  statut: StatutReservation;
  attribution?: { chambre: string };
}

/** The number of the guest's room, null as long as she has none: one that broke down while it was kept is lost to her. */
export function chambreReservee(
  { chambres }: { chambres: readonly { numero: string; etat: EtatChambre }[] },
  { statut, attribution }: Logee,
): string | null {
  if (!attribution || !RESERVATION_ACTIVE[statut]) return null;
  const { chambre } = attribution;
  return chambres.some(({ numero, etat }) => numero === chambre && etat === "hors-service") ? null : chambre;
}

/** What it costs at the nightly rate now in force; null without one. */
export function prixReservation(
  D: Catalogue,
  { type, nuits }: { type: string; nuits: number },
): number | null {
  const prix = tarifsNuitee(D).get(type);
  return prix === undefined ? null : prix * nuits;
}
