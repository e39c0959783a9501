import { el } from "../../../commun/elements.ts";
import type { Activite } from "../../../commun/espaces/composants.ts";
import { icone } from "../icones.ts";
import { vide } from "./textes.ts";

export function activites(liste: Activite[]): HTMLElement {
  if (liste.length === 0) return vide("Aucune activité.");
  return el(
    "ul",
    "tb-activites",
    ...liste.map((activite) =>
      el(
        "li",
        activite.etat ? `tb-activite ${activite.etat}` : "tb-activite",
        el("span", "tb-activite-icone", icone(activite.icone || "liste", 18)),
        el(
          "div",
          null,
          el("p", "tb-activite-texte", activite.texte),
          activite.meta ? el("p", "tb-activite-meta", activite.meta) : null,
        ),
      ),
    ),
  );
}
