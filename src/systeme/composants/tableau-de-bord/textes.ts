import { el, phrase } from "../../../commun/elements.ts";
import type { NomIcone } from "../../../commun/icones-metier.ts";
import { icone } from "../icones.ts";

/** Root element of a dashboard page. */
export function tableau(classe?: string): HTMLElement {
  return el("section", classe ? `ecran tb ${classe}` : "ecran tb");
}

export function sectionTitre(texte: string, nomIcone?: NomIcone): HTMLElement {
  return el("h2", "tb-section-titre", icone(nomIcone, 16), el("span", null, ...phrase(texte)));
}

export function vide(texte: string): HTMLElement {
  return el("p", "tb-vide", texte);
}

export function indisponible(texte: string): HTMLElement {
  return el("p", "tb-vide tb-indisponible", texte);
}
