import { qrReservation } from "../../../commun/espaces/qr.ts";
import type { Reservation } from "../demo-reception/publie.ts";

/** QR code of a booking, such as a guest shows on arrival. */
export function codeReservation({ ref, client, type, arrivee, nuits }: Reservation, taille: number): Element {
  const champs = [
    ["CLIENT", client],
    ["CHAMBRE", type],
    ["ARRIVEE", `J${arrivee >= 0 ? "+" : ""}${arrivee}`],
    ["NUITS", String(nuits)],
  ] as const;
  return qrReservation(ref, champs, taille);
}
