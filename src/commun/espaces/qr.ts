import type {} from "../../systeme/qr/publie.ts";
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
