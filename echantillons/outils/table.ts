import { el } from "../../src/commun/elements.ts";

export interface LigneEchantillon {
  cellules: (string | Element)[];
  /** Tone of the stripe at the left of the row. */
  bande?: string;
}

export function ligne({ cellules, bande }: LigneEchantillon): HTMLTableRowElement {
  const rangee = el("tr", null, ...cellules.map((cellule) => el("td", null, cellule)));
  if (bande) rangee.dataset.bande = bande;
  rangee.cells[0]?.classList.add("tb-caisse-dt-ref");
  return rangee;
}

/** A plain table, as the workspaces build it: `QUORVEL_DT.activer` then adds search, sorting and pages. */
export function table(id: string, colonnes: string[], lignes: LigneEchantillon[]) {
  const element = el(
    "table",
    "tb-caisse-dt",
    el("thead", null, el("tr", null, ...colonnes.map((colonne) => el("th", null, colonne)))),
    el("tbody", null, ...lignes.map(ligne)),
  );
  element.id = id;
  const cadre = el("div", "tb-caisse-dt-cadre", element);
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.setAttribute("aria-label", "Tableau défilant");
  return { enveloppe: el("div", "tb-dt", cadre), table: element };
}
