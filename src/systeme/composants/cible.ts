import { bouton, el, lien } from "../../commun/elements.ts";
import type { Cible } from "../../commun/espaces/composants.ts";

/** Makes a link if there is an address, else a button if there is an action, else a plain `div`. */
export function elementCible({ lien: adresse, action }: Cible, classe: string): HTMLElement {
  if (adresse) return lien(adresse, classe);
  return action ? bouton("", classe, () => action()) : el("div", classe);
}

export function mene({ lien: adresse, action }: Cible): boolean {
  return Boolean(adresse || action);
}
