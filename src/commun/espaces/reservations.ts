import type { Ton } from "./catalogue.ts";
import type { EtatChambre } from "./chambres.ts";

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
  /** What came in of it, null for all that it costs. Absent, its statuses tell: it is all or nothing. */
  paye?: number | null;
  historique?: readonly { de: StatutReservation }[];
}

/** It came in paid unless its payment was awaited: whoever confirms it here, or cancels it, records none. */
export const recuePayee = ({ statut, paye, historique = [] }: Suivie): boolean =>
  paye === null || (paye === undefined && (historique[0]?.de ?? statut) === "Confirmée");

export const aPayer = (reservation: Suivie): boolean =>
  RESERVATION_ACTIVE[reservation.statut] &&
  (reservation.statut === "En attente de paiement" || !recuePayee(reservation));

export const confirmeeSansPaiement = (reservation: Suivie): boolean =>
  aPayer(reservation) && reservation.statut !== "En attente de paiement";

/** The text and the tone of its badge. */
export const etatReservation = (reservation: Suivie, tons = TON_RESERVATION): [texte: string, ton: Ton] =>
  confirmeeSansPaiement(reservation)
    ? [`${reservation.statut} · à payer`, "attente"]
    : [reservation.statut, tons[reservation.statut]];

interface Logee {
  statut: StatutReservation;
  attribution?: { chambre: string };
}

/** Whether the guest has been let in. Her room tells nothing: it may be given before she comes, or after. */
export const estArrivee = ({
  statut,
  verification,
}: {
  statut: StatutReservation;
  verification?: object;
}): boolean => RESERVATION_ACTIVE[statut] && verification !== undefined;

/** The number of the guest's room, null as long as she has none: one that broke down while it was kept is lost to her. */
export function chambreReservee(
  { chambres }: { chambres: readonly { numero: string; etat: EtatChambre }[] },
  { statut, attribution }: Logee,
): string | null {
  if (!attribution || !RESERVATION_ACTIVE[statut]) return null;
  const { chambre } = attribution;
  return chambres.some(({ numero, etat }) => numero === chambre && etat === "hors-service") ? null : chambre;
}

/** What a stay comes to, in whole francs. */
export interface MontantsSejour {
  total: number;
  /** Promised off it. */
  remise: number;
  net: number;
  paye: number;
  /** What the guest still owes. */
  creance: number;
}

/** The same sum for the traveller and for every desk. `paye` is null for all of it; a cancelled stay is owed by nobody. */
export function montantsSejour(
  total: number,
  { remise = 0, paye }: { remise?: number; paye: number | null },
  annule: boolean,
): MontantsSejour {
  const net = Math.max(0, total - remise);
  const recu = paye ?? net;
  return { total, remise, net, paye: recu, creance: annule ? 0 : Math.max(0, net - recu) };
}
