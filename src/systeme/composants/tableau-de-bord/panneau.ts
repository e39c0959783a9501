import { el, phrase } from "../../../commun/elements.ts";
import type { OptionsPanneau } from "../../../commun/espaces/composants.ts";
import { icone } from "../icones.ts";

/** Head and body are direct children, which the pages that fold a panel count on. */
export function panneau(options: OptionsPanneau, contenu: (Node | null | undefined)[] = []): HTMLElement {
  return el(
    "section",
    "tb-panneau",
    el(
      "div",
      "tb-panneau-tete",
      el("h3", "tb-panneau-titre", icone(options.icone, 18), el("span", null, ...phrase(options.titre))),
      options.note ? el("small", "tb-panneau-note", options.note) : null,
    ),
    el("div", "tb-panneau-corps", ...contenu),
  );
}
