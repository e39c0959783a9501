import type { OptionsTable } from "../../systeme/table-donnees/publie.ts";
import { activable } from "../activable.ts";
import { el, tableau } from "../elements.ts";
import { lireCommeTable } from "./repartition.ts";

export interface LigneDonnees {
  /** One a column; an empty one shows a dash. */
  cellules: readonly (string | number | Node | null)[];
  /** Attributes by which the row is found again. */
  attributs?: Readonly<Record<string, string>>;
  /** What a tap on the row opens, and how that is said, when its cells don't say it. */
  ouvrir?: { libelle?: string; action: () => void };
}

interface OptionsTableauDonnees {
  id: string;
  /** Of what, for those who don't see it. */
  libelle: string;
  colonnes: readonly string[];
  lignes: readonly LigneDonnees[];
  outils?: OptionsTable;
  /**
   * On a phone each row is a card rather than a line to scroll: its first column and this one, counted from 0, stand
   * above the others.
   */
  enFiches?: number;
}

const rangee = ({ cellules, attributs = {}, ouvrir }: LigneDonnees): HTMLTableRowElement => {
  const ligne = el("tr", null, ...cellules.map((cellule) => el("td", null, cellule === "" ? "—" : cellule)));
  ligne.cells[0]?.classList.add("tb-caisse-dt-ref");
  for (const [nom, valeur] of Object.entries(attributs)) ligne.setAttribute(nom, valeur);
  return ouvrir ? activable(ligne, ouvrir.libelle ?? null, ouvrir.action) : ligne;
};

/** Puts a table in a frame that scrolls both ways, with the tools that every workspace's tables share. */
export function encadrer(table: HTMLTableElement, libelle: string, outils?: OptionsTable): HTMLElement {
  table.className = "tb-caisse-dt";
  const cadre = el("div", "tb-caisse-dt-cadre", table);
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.ariaLabel = `${libelle} (tableau défilant)`;
  const enveloppe = el("div", "tb-dt", cadre);
  return window.QUORVEL_DT?.activer(enveloppe, table, outils) ?? enveloppe;
}

export function tableauDonnees(options: OptionsTableauDonnees): HTMLElement {
  const { id, libelle, colonnes, lignes, outils, enFiches } = options;
  const table = tableau(colonnes);
  table.id = id;
  table.append(el("tbody", null, ...lignes.map(rangee)));
  const cadre = encadrer(table, libelle, outils);
  if (enFiches !== undefined) {
    table.classList.add("en-fiches");
    for (const { cells } of table.tBodies[0]?.rows ?? []) cells[enFiches]?.classList.add("tb-dt-fiche-fin");
    lireCommeTable(table);
  }
  return cadre;
}
