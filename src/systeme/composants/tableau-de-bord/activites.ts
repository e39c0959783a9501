import { bloc, el } from "../../../commun/elements.ts";
import { icone } from "../icones.ts";
import type { Activite } from "../publie.ts";
import { vide } from "./textes.ts";

export function activites(liste: Activite[]): HTMLElement {
  if (liste.length === 0) return vide("Aucune activité.");
  return bloc(
    "ul",
    "tb-activites",
    ...liste.map((activite) =>
      bloc(
        "li",
        activite.etat ? `tb-activite ${activite.etat}` : "tb-activite",
        bloc("span", "tb-activite-icone", icone(activite.icone || "liste", 18)),
        bloc(
          "div",
          null,
          el("p", "tb-activite-texte", activite.texte),
          activite.meta ? el("p", "tb-activite-meta", activite.meta) : null,
        ),
      ),
    ),
  );
}
