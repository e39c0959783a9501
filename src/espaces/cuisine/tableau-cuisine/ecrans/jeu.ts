import { el } from "../../../../commun/elements.ts";
import type { Composants } from "../../../../commun/espaces/composants.ts";
import type { DonneesCuisine } from "../../demo-cuisine/publie.ts";

/** The kitchen's data; throws when their script is missing. */
export function jeuCuisine(): DonneesCuisine {
  const { QUORVEL_CUISINE } = window;
  if (!QUORVEL_CUISINE) throw new Error("modèle de la cuisine incomplet");
  return QUORVEL_CUISINE;
}

export function page(id: string, ...contenu: readonly Node[]): HTMLElement {
  const element = el("div", "cui-page", ...contenu);
  element.id = id;
  return element;
}

export function composants(): Composants {
  const { QUORVEL_UI } = window;
  if (!QUORVEL_UI) throw new Error("composants absents");
  return QUORVEL_UI;
}
