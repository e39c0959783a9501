import { el, phrase } from "../../../commun/elements.ts";
import type { OptionsPanneau } from "../../../commun/espaces/composants.ts";
import { icone } from "../icones.ts";

/** Draws a panel. Its head and its body must stay direct children: pages that fold a panel look for them there. */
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
