import type { NomIcone } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { icone } from "../icones.ts";

/** A block of the search form: its icon, its label and what it holds. */
export function champ(
  id: string,
  dessin: NomIcone,
  etiquette: HTMLElement,
  ...contenu: HTMLElement[]
): HTMLElement {
  etiquette.className = "qc-champ-etiquette";
  const element = el(
    "div",
    "qc-champ",
    icone(dessin, 20),
    el("div", "qc-champ-corps", etiquette, ...contenu),
  );
  element.id = id;
  return element;
}
