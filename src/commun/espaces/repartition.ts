import { el, phrase, tableau } from "../elements.ts";

type Cellule = string | number | Node;

/** Makes screen readers announce a table as a table, even if the style sheets make it look different. */
export function lireCommeTable(table: HTMLTableElement): void {
  table.setAttribute("role", "table");
  for (const ligne of table.rows) ligne.setAttribute("role", "row");
  for (const entete of table.querySelectorAll("th")) entete.setAttribute("role", "columnheader");
  for (const cellule of table.querySelectorAll("td")) cellule.setAttribute("role", "cell");
}

interface Total {
  libelle: string;
  valeur: string;
}

/** Draws a short table with its caption. Without column names, the first cell of each row names the row. */
export function repartition(
  legende: string,
  colonnes: readonly string[],
  lignes: readonly (readonly Cellule[])[],
  { classe = "", total }: { classe?: string; total?: Total } = {},
): HTMLTableElement {
  const table = tableau(colonnes);
  table.className = `tb-caisse-repartition ${classe}`.trim();
  if (colonnes.length === 0) table.deleteTHead();
  table.prepend(el("caption", null, legende));
  const rangee = (cellules: readonly Cellule[]) => {
    const element = el(
      "tr",
      null,
      ...cellules.map((une) => el("td", null, ...(typeof une === "string" ? phrase(une) : [une]))),
    );
    // If a row has fewer cells than the table has columns, its first cell is wider.
    const large = element.cells[0];
    if (large && cellules.length < colonnes.length) large.colSpan = colonnes.length - cellules.length + 1;
    return element;
  };
  const corps = el("tbody", null, ...lignes.map(rangee));
  if (total) {
    const derniere = rangee([total.libelle, total.valeur]);
    derniere.className = "tb-caisse-repartition-total";
    corps.append(derniere);
  }
  table.append(corps);
  lireCommeTable(table);
  if (colonnes.length === 0) for (const { cells } of table.rows) cells[0]?.setAttribute("role", "rowheader");
  return table;
}
