import { bouton, el } from "../../../../commun/elements.ts";
import type { AccesRapide } from "../../../../commun/espaces/composants.ts";
import type { NomIcone } from "../../../../commun/icones-metier.ts";
import type { VueAccueil } from "../vue.ts";

/** A shortcut that opens a section's window instead of a page. */
interface AccesFenetre {
  libelle: string;
  icone: NomIcone;
  section: string;
}

export function acces(
  { ctx }: VueAccueil,
  tuiles: readonly (AccesRapide | AccesFenetre)[],
  ouvrirSection: (id: string) => void,
): HTMLElement {
  const grille = ctx.UI.accesRapides(tuiles.filter((tuile) => !("section" in tuile)));
  for (const [rang, tuile] of tuiles.entries()) {
    if (!("section" in tuile)) continue;
    const element = bouton("", "tb-acces-bouton", () => ouvrirSection(tuile.section));
    element.append(ctx.icone(tuile.icone, 20), el("span", null, tuile.libelle));
    element.dataset.section = tuile.section;
    element.setAttribute("aria-haspopup", "dialog");
    grille.insertBefore(element, grille.children[rang] ?? null);
  }
  return grille;
}
