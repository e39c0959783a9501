import type { Ton } from "./catalogue.ts";
import type { EtatChambre } from "./chambres.ts";

/** Statuses of a booking, for the hotel's staff. */
export const STATUTS_RESERVATION = ["Confirmée", "En attente de paiement", "Annulée"] as const;
export type StatutReservation = (typeof STATUTS_RESERVATION)[number];

type ParStatut<V> = Readonly<Record<StatutReservation, V>>;

export const TON_RESERVATION: ParStatut<Ton> = {
  Confirmée: "ok",
  "En attente de paiement": "attente",
  Annulée: "neutre",
};

/** Names of the statuses in the plural, to count bookings. */
export const NOMS_RESERVATIONS: ParStatut<string> = {
  Confirmée: "Confirmées",
  "En attente de paiement": "En attente de paiement",
  Annulée: "Annulées",
};

/** Whether the guest may still come, so that a room must be kept. */
export const RESERVATION_ACTIVE: ParStatut<boolean> = {
  Confirmée: true,
  "En attente de paiement": true,
  Annulée: false,
};

/** Fields that tell whether a booking is paid. */
interface Suivie {
  statut: StatutReservation;
  /** Amount paid; null: all of it. Absent: the statuses tell whether all or nothing was paid. */
  paye?: number | null;
  historique?: readonly { de: StatutReservation }[];
}

/**
 * Whether a booking was already paid in full when the hotel received it. If `paye` is absent, the booking's first
 * status tells: "Confirmée" means paid. Later changes of status record no payment.
 */
export const recuePayee = ({ statut, paye, historique = [] }: Suivie): boolean =>
  paye === null || (paye === undefined && (historique[0]?.de ?? statut) === "Confirmée");

export const aPayer = (reservation: Suivie): boolean =>
  RESERVATION_ACTIVE[reservation.statut] &&
  (reservation.statut === "En attente de paiement" || !recuePayee(reservation));

export const confirmeeSansPaiement = (reservation: Suivie): boolean =>
  aPayer(reservation) && reservation.statut !== "En attente de paiement";

/** Returns the text and the colour of a booking's badge. */
export const etatReservation = (reservation: Suivie, tons = TON_RESERVATION): [texte: string, ton: Ton] =>
  confirmeeSansPaiement(reservation)
    ? [`${reservation.statut} · à payer`, "attente"]
    : [reservation.statut, tons[reservation.statut]];

interface Logee {
  statut: StatutReservation;
  attribution?: { chambre: string };
}

/** Whether the guest has arrived: the identity check tells. The room doesn't, since it may be given before or after. */
export const estArrivee = ({
  statut,
  verification,
}: {
  statut: StatutReservation;
  verification?: object;
}): boolean => RESERVATION_ACTIVE[statut] && verification !== undefined;

/**
 * Returns the number of the guest's room. null: no room was chosen, the room has been put out of service, or the
 * booking is cancelled.
 */
export function chambreReservee(
  { chambres }: { chambres: readonly { numero: string; etat: EtatChambre }[] },
  { statut, attribution }: Logee,
): string | null {
  if (!attribution || !RESERVATION_ACTIVE[statut]) return null;
  const { chambre } = attribution;
  return chambres.some(({ numero, etat }) => numero === chambre && etat === "hors-service") ? null : chambre;
}

/** Amounts of a stay, in whole francs. */
export interface MontantsSejour {
  total: number;
  /** Discount promised. */
  remise: number;
  net: number;
  paye: number;
  /** What the guest still owes. */
  creance: number;
}

/**
 * Computes the amounts of a stay, for all workspaces. `paye`: null if all is paid. Nothing is owed for a cancelled
 * stay.
 */
export function montantsSejour(
  total: number,
  { remise = 0, paye }: { remise?: number; paye: number | null },
  annule: boolean,
): MontantsSejour {
  const net = Math.max(0, total - remise);
  const recu = paye ?? net;
  return { total, remise, net, paye: recu, creance: annule ? 0 : Math.max(0, net - recu) };
}
