import { el, tableau } from "../elements.ts";
import { cadreDefilant } from "./elements.ts";
import { mettreEnFiches } from "./fiches.ts";
import { type Colonne, type OptionsRangee, rangeeDonnees, suivreRangee } from "./rangee-donnees.ts";
import { lireCommeTable } from "./repartition.ts";

export interface FiltreTable {
  /** End of the `id` of the filter's list. */
  id: string;
  libelle: string;
  /** Number of the column that is filtered, from 0. */
  col: number;
  options: string[];
  /** The cell must equal the chosen value. Absent: the cell must contain this value. */
  exact?: boolean;
}

export interface OptionsTable {
  /** The table can only be sorted: no search, no pages. */
  simple?: boolean;
  /** Rows on a page. Absent: 10. */
  taille?: number;
  /** Offers only sorting and a search field, and shows all rows on one page. */
  rechercheSeule?: boolean;
  filtres?: FiltreTable[];
  /**
   * Keeps the search, the filters, the order and the page when the table is drawn again, or when the user comes back
   * from a page opened from this one.
   */
  garde?: boolean;
}

/** Names of the columns that are shown in a special way. */
interface Reperes<C extends string> {
  /** Columns of numbers. On a card, their name is written before the value. */
  nombres?: readonly C[];
  /** Column of the most important amount. On a card, its name isn't written. */
  montant?: C;
  /** Columns whose text wraps. */
  larges?: readonly C[];
  /**
   * Makes each row a card on a phone, or when the columns don't fit. This column and the first one then stand at the
   * top of the card.
   */
  essentiel?: C;
  /** Other columns whose name is written before the value on a card. */
  nommees?: readonly C[];
}

export interface OptionsTableDonnees<L, C extends string>
  extends Omit<OptionsTable, "filtres" | "garde">,
    OptionsRangee<L>,
    Reperes<NoInfer<C>> {
  id: string;
  /** `id` of the frame. Absent: that of the table, then "-cadre". */
  idCadre?: string;
  /** What the table lists, for screen readers. */
  libelle: string;
  lignes: readonly L[];
  /** The columns from left to right: name, and function that returns the content of a cell. */
  colonnes: Readonly<Record<C, Colonne<L>["lire"]>>;
  /** Shown when there are no rows. Absent: "Aucune donnée." with `enTexte`, else only the column names. */
  vide?: string | Node;
  filtres?: readonly (Omit<FiltreTable, "col" | "libelle"> & { colonne: NoInfer<C> })[];
}

function decrire<L>(
  colonnes: Readonly<Record<string, Colonne<L>["lire"]>>,
  { nombres = [], montant, larges = [], essentiel, nommees = [] }: Reperes<string>,
): Colonne<L>[] {
  return Object.entries(colonnes).map(([nom, lire], rang) => {
    const classes = [
      rang === 0 && "tb-caisse-dt-ref",
      nombres.includes(nom) && "nombre",
      nom === montant && "tb-caisse-dt-montant",
      larges.includes(nom) && "tb-caisse-dt-large",
      nom === essentiel && "tb-dt-fiche-fin",
    ];
    return {
      nom,
      lire,
      classe: classes.filter(Boolean).join(" "),
      nommee: nombres.includes(nom) || nommees.includes(nom),
      enTete: rang === 0 || nom === essentiel,
    };
  });
}

/** Like `tableDonnees`, but `garnir` can replace the rows. The search, the order and the filters stay. */
export function tableAGarnir<L, C extends string>(
  options: OptionsTableDonnees<L, C>,
): { racine: HTMLElement; garnir: (lignes: readonly L[]) => void } {
  const { id, idCadre = `${id}-cadre`, libelle, essentiel } = options;
  const { nombres = [], montant, simple, taille, rechercheSeule } = options;
  const vide = options.vide ?? (options.enTexte ? "Aucune donnée." : null);
  const colonnes = decrire<L>(options.colonnes, options);
  const noms = colonnes.map(({ nom }) => nom);
  const table = tableau(noms);
  table.id = id;
  table.className = "tb-caisse-dt";
  for (const nom of montant ? [...nombres, montant] : nombres)
    table.tHead?.rows[0]?.cells[noms.indexOf(nom)]?.classList.add("nombre");
  const corps = table.createTBody();
  corps.addEventListener("click", suivreRangee);

  const garnir = (lignes: readonly L[]) => {
    corps.replaceChildren(...lignes.map((ligne) => rangeeDonnees(ligne, colonnes, options)));
    if (lignes.length === 0 && vide !== null) {
      const cellule = el("td", "tb-caisse-dt-vide", vide);
      cellule.colSpan = noms.length;
      corps.append(el("tr", null, cellule));
    }
    if (essentiel !== undefined) lireCommeTable(table);
  };
  garnir(options.lignes);

  const cadre = cadreDefilant(table, libelle, "tb-caisse-dt-cadre");
  cadre.id = idCadre;
  if (essentiel !== undefined) mettreEnFiches(table, cadre);
  const enveloppe = el("div", "tb-dt", cadre);
  const filtres = options.filtres?.map(({ colonne, ...filtre }) => ({
    ...filtre,
    libelle: colonne,
    col: noms.indexOf(colonne),
  }));
  window.QUORVEL_DT?.activer(enveloppe, table, { simple, taille, rechercheSeule, filtres, garde: true });
  return { racine: enveloppe, garnir };
}

/**
 * Draws a table that can be searched, sorted and filtered. `colonnes` gives each column its name; the other options use
 * these names.
 */
export const tableDonnees = <L, C extends string>(options: OptionsTableDonnees<L, C>): HTMLElement =>
  tableAGarnir(options).racine;
