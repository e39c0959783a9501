import { imageQr, texteQr } from "../../../commun/espaces/qr.ts";
import type { Reservation } from "../demo-reception/publie.ts";

/** The QR code of a reservation, as the guest shows it. */
export function codeReservation({ ref, client, type, arrivee, nuits }: Reservation, taille: number): Element {
  const contenu = texteQr("RESERVATION", [
    ["REF", ref],
    ["CLIENT", client],
    ["CHAMBRE", type],
    ["ARRIVEE", `J${arrivee >= 0 ? "+" : ""}${arrivee}`],
    ["NUITS", String(nuits)],
  ]);
  return imageQr(contenu, taille, `QR code de la réservation ${ref}`);
}
