import { el } from "../elements.ts";

type ChampQr = string | readonly [cle: string, valeur: string];

/** The text of a demonstration's QR code; no value can pass for a field of its own. */
export function texteQr(nature: "RESERVATION" | "PAIEMENT", champs: readonly ChampQr[]): string {
  return [
    "QUORVEL DEMO",
    nature,
    ...champs.map((champ) => (typeof champ === "string" ? champ : champ.join(":"))),
  ]
    .map((champ) => champ.replaceAll("|", " "))
    .join("|");
}

/** The QR code, or the line that says that the phone can't draw it. */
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
    // A text too long for any code: the reference stays readable beside it.
  }
  return el("p", null, "QR code indisponible.");
}

/** The QR code of a reservation, which begins with its reference. */
export const qrReservation = (reference: string, champs: readonly ChampQr[], taille: number): Element =>
  imageQr(
    texteQr("RESERVATION", [["REF", reference], ...champs]),
    taille,
    `QR code de la réservation ${reference}`,
  );

/** The same with what it is for, to append to a figure. */
export const qrAPresenter = (...reservation: Parameters<typeof qrReservation>): Element[] => [
  qrReservation(...reservation),
  el("figcaption", null, "QR code de la réservation · à présenter à la réception"),
];
