import { el, tableau } from "../../../../../commun/elements.ts";
import { cadreDefilant } from "../../../../../commun/espaces/elements.ts";
import { milliers } from "../../../../../commun/typographie.ts";

type Colonnes<L, C extends string> = Readonly<Record<C, (ligne: L) => string | number>>;

/** Read-only table that scrolls sideways. Amounts in the columns `negatifs` are marked as paid out. */
export function tableauConsultation<L, C extends string>(
  titre: string,
  colonnes: Colonnes<L, C>,
  lignes: readonly L[],
  id = "",
  negatifs: readonly NoInfer<C>[] = [],
): HTMLElement {
  const sorties: readonly string[] = negatifs;
  const lectures = Object.entries<(ligne: L) => string | number>(colonnes);
  const table = tableau(lectures.map(([nom]) => nom));
  table.className = "tb-caisse-table";
  if (id) table.id = id;
  const rangee = (ligne: L) =>
    el(
      "tr",
      null,
      ...lectures.map(([nom, lire]) => {
        const valeur = lire(ligne);
        const cellule = el("td", null, typeof valeur === "number" ? milliers(valeur) : valeur);
        const sorti = sorties.includes(nom) && typeof valeur === "number" && valeur > 0;
        cellule.classList.toggle("negatif", sorti);
        return cellule;
      }),
    );
  table.append(el("tbody", null, ...lignes.map(rangee)));
  return cadreDefilant(table, titre, "tb-caisse-defile");
}
