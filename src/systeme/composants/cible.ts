import { bouton, el, lien } from "../../commun/elements.ts";
import type { Cible } from "../../commun/espaces/composants.ts";

/** A link wins over an action; without either, a plain block. */
export function elementCible({ lien: adresse, action }: Cible, classe: string): HTMLElement {
  if (adresse) return lien(adresse, classe);
  return action ? bouton("", classe, () => action()) : el("div", classe);
}

export function mene({ lien: adresse, action }: Cible): boolean {
  return Boolean(adresse || action);
}
