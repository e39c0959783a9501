import { el, phrase } from "../../../commun/elements.ts";
import type { OptionsHeros } from "../../../commun/espaces/composants.ts";

export function heros({ surtitre, titre, niveau = "h1", texte, badges = [] }: OptionsHeros): HTMLElement {
  return el(
    "div",
    "tb-heros",
    surtitre ? el("p", "tb-heros-surtitre", surtitre) : null,
    el(niveau, "tb-heros-titre", ...phrase(titre)),
    texte ? el("p", "tb-heros-texte", texte) : null,
    badges.length > 0
      ? el(
          "div",
          "tb-heros-badges",
          ...badges.map((badge) => el("span", badge.accent ? "tb-badge accent" : "tb-badge", badge.texte)),
        )
      : null,
  );
}
