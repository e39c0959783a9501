import { el } from "../../../../commun/elements.ts";
import type { OptionsPanneau } from "../../../../commun/espaces/composants.ts";

/** A panel whose note can be changed later with `noter`. If `QUORVEL_UI` hasn't loaded, the panel is plainer. */
export function panneauNote(
  options: OptionsPanneau & { note: string },
  contenu: readonly (Node | null)[],
): { panneau: HTMLElement; noter: (texte: string) => void } {
  const panneau =
    window.QUORVEL_UI?.panneau(options, [...contenu]) ??
    el(
      "section",
      "tb-panneau",
      el("h3", null, options.titre),
      el("p", "tb-panneau-note", options.note),
      ...contenu,
    );
  const note = panneau.querySelector(".tb-panneau-note");
  return {
    panneau,
    noter: (texte) => {
      if (note) note.textContent = texte;
    },
  };
}

export const noteBas = (texte: string): HTMLElement =>
  window.QUORVEL_UI?.note(texte) ?? el("p", "tb-note", texte);
