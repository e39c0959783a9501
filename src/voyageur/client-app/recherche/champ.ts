import { bloc } from "../../../commun/elements.ts";
import { icone } from "../icones.ts";

/** A block of the search form: its icon, its label and what it holds. */
export function champ(
  id: string,
  dessin: string,
  etiquette: HTMLElement,
  ...contenu: HTMLElement[]
): HTMLElement {
  etiquette.className = "qc-champ-etiquette";
  const element = bloc(
    "div",
    "qc-champ",
    icone(dessin, 20),
    bloc("div", "qc-champ-corps", etiquette, ...contenu),
  );
  element.id = id;
  return element;
}
