import { el, phrase } from "../../../commun/elements.ts";
import type { ElementReglage, OptionsLigne } from "../../../commun/espaces/composants.ts";
import { elementCible, mene } from "../cible.ts";
import { icone } from "../icones.ts";
import { image } from "./image.ts";

export function ligne(options: OptionsLigne): HTMLElement {
  const element = elementCible(options, "a-ligne");
  if (options.image) element.append(image(options.image, "a-ligne-vignette"));
  else if (options.icone) element.append(el("span", "a-ligne-icone", icone(options.icone, 22)));
  element.append(
    el(
      "span",
      "a-ligne-texte",
      el("span", "a-ligne-titre", ...phrase(options.titre)),
      options.montant ? el("span", "a-ligne-montant", options.montant) : null,
      options.detail ? el("span", "a-ligne-detail", ...phrase(options.detail)) : null,
    ),
  );
  const fin = el(
    "span",
    "a-ligne-fin",
    options.etat ? el("span", `badge ${options.etat.ton}`, options.etat.texte) : null,
    mene(options) ? icone("chevron", 18) : null,
  );
  if (fin.hasChildNodes()) element.append(fin);
  return element;
}

function enListe(classe: string, libelle: string, elements: Element[]): HTMLElement {
  const element = el("ul", classe, ...elements.map((enfant) => el("li", null, enfant)));
  element.setAttribute("aria-label", libelle);
  return element;
}

export function liste(libelle: string, lignes: Element[]): HTMLElement {
  return enListe("a-liste", libelle, lignes);
}

export function reglages(libelle: string, elements: ElementReglage[]): HTMLElement {
  return enListe("a-reglages", libelle, elements.map(reglage));
}

function reglage(options: ElementReglage): HTMLElement {
  const element = elementCible(options, "a-reglage");
  element.append(
    el("span", "a-reglage-icone", icone(options.icone || "info", 20)),
    el("span", "a-reglage-texte", options.libelle),
  );
  const chevron = icone("chevron", 18);
  if (chevron) element.append(chevron);
  return element;
}
