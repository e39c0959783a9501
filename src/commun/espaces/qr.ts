import { el } from "../elements.ts";

type ChampQr = string | readonly [cle: string, valeur: string];

/** Text of a QR code of the demonstration. "|" separates the fields; inside a field, a space replaces it. */
export function texteQr(nature: "RESERVATION" | "PAIEMENT", champs: readonly ChampQr[]): string {
  return [
    "QUORVEL DEMO",
    nature,
    ...champs.map((champ) => (typeof champ === "string" ? champ : champ.join(":"))),
  ]
    .map((champ) => champ.replaceAll("|", " "))
    .join("|");
}

/** Draws a QR code, or a line that says that the phone can't. */
export function imageQr(texte: string, taille: number, libelle: string): Element {
  try {
    const image = window.QUORVEL_QR?.svg(texte, taille);
    if (image) {
      image.setAttribute("role", "img");
      image.setAttribute("aria-label", libelle);
      image.dataset.contenu = texte;
      return image;
    }
  } catch {
    // The text is too long for a QR code. The page also shows the reference.
  }
  return el("p", "rs-qr-indispo", "QR code indisponible.");
}

/** Draws the QR code of a booking: its reference, then `champs`. */
export const qrReservation = (reference: string, champs: readonly ChampQr[], taille: number): Element =>
  imageQr(
    texteQr("RESERVATION", [["REF", reference], ...champs]),
    taille,
    `QR code de la réservation ${reference}`,
  );

/** `qrReservation` with its caption, to append to a `figure`. */
export const qrAPresenter = (...reservation: Parameters<typeof qrReservation>): Element[] => [
  qrReservation(...reservation),
  el("figcaption", null, "QR code de la réservation · à présenter à la réception"),
];
