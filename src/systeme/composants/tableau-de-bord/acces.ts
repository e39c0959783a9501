import { el, lien, phrase } from "../../../commun/elements.ts";
import type { AccesRapide } from "../../../commun/espaces/composants.ts";
import { icone } from "../icones.ts";

export function accesRapides(acces: AccesRapide[]): HTMLElement {
  return el("div", "tb-acces", ...acces.map(tuile));
}

function tuile(acces: AccesRapide): HTMLElement {
  const element = acces.lien ? lien(acces.lien) : el("span");
  element.className = "tb-acces-bouton";
  element.classList.toggle("principal", Boolean(acces.principal));
  element.classList.toggle("indisponible", Boolean(acces.indisponible));
  if (!acces.lien) {
    element.setAttribute("role", "note");
    element.setAttribute("aria-label", `${acces.libelle} : non disponible dans la démonstration`);
  }
  const image = icone(acces.icone || "chevron", 20);
  if (image) element.append(image);
  element.append(el("span", null, ...phrase(acces.libelle)));
  return element;
}
