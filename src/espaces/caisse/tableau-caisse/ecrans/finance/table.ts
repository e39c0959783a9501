import { el, tableau } from "../../../../../commun/elements.ts";
import { fcfa } from "../../modele/montants.ts";

/** A plain table to read, which scrolls sideways; the columns of money that went out mark their amounts. */
export function tableauConsultation(
  entetes: readonly string[],
  lignes: readonly (readonly (string | number)[])[],
  id = "",
  negatifs: readonly number[] = [],
): HTMLElement {
  const table = tableau(entetes);
  table.className = "tb-caisse-table";
  if (id) table.id = id;
  const rangee = (valeurs: readonly (string | number)[]) =>
    el(
      "tr",
      null,
      ...valeurs.map((valeur, col) => {
        const cellule = el("td", null, typeof valeur === "number" ? fcfa(valeur) : valeur);
        const sorti = negatifs.includes(col) && typeof valeur === "number" && valeur > 0;
        cellule.classList.toggle("negatif", sorti);
        return cellule;
      }),
    );
  table.append(el("tbody", null, ...lignes.map(rangee)));
  const cadre = el("div", "tb-caisse-defile", table);
  cadre.tabIndex = 0;
  return cadre;
}
