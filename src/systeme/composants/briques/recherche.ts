import { bouton, el } from "../../../commun/elements.ts";
import type { OptionsRecherche } from "../../../commun/espaces/composants.ts";
import { saisieRecherche } from "../../../commun/formulaires/champ.ts";
import { icone } from "../icones.ts";

export function recherche(options: OptionsRecherche): HTMLElement {
  const champ = saisieRecherche(options.indication ?? "", (saisie) => options.surSaisie?.(saisie));
  champ.setAttribute("aria-label", options.libelle);
  if (options.id) champ.id = options.id;
  const element = el("div", "a-recherche", icone("loupe", 20), champ, filtres(options.filtres));
  element.setAttribute("role", "search");
  return element;
}

function filtres(options: OptionsRecherche["filtres"]): HTMLElement | null {
  if (!options) return null;
  const element = bouton("", "a-recherche-filtres", () => options.action());
  element.setAttribute("aria-label", options.libelle);
  const image = icone("liste", 20);
  if (image) element.append(image);
  return element;
}
