import { bloc, el } from "../../../commun/elements.ts";
import { icone } from "../icones.ts";
import type { OptionsPanneau } from "../publie.ts";

/** Head and body are direct children, which the pages that fold a panel count on. */
export function panneau(options: OptionsPanneau, contenu: (Node | null | undefined)[] = []): HTMLElement {
  return bloc(
    "section",
    "tb-panneau",
    bloc(
      "div",
      "tb-panneau-tete",
      bloc("h3", "tb-panneau-titre", icone(options.icone, 18), el("span", null, options.titre)),
      options.note ? el("small", "tb-panneau-note", options.note) : null,
    ),
    bloc("div", "tb-panneau-corps", ...contenu),
  );
}
