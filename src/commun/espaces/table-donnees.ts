import { el, tableau } from "../elements.ts";
import { cadreDefilant } from "./elements.ts";
import { mettreEnFiches } from "./fiches.ts";
import { type Colonne, type OptionsRangee, rangeeDonnees, suivreRangee } from "./rangee-donnees.ts";
import { lireCommeTable } from "./repartition.ts";

export interface FiltreTable {
  /** End of the identifier of the filter's list. */
  id: string;
  libelle: string;
  /** The column it looks at, from 0. */
  col: number;
  options: string[];
  /** The cell equals the value chosen; otherwise it contains it. */
  exact?: boolean;
}

export interface OptionsTable {
  /** Sorting only: every row stays shown. */
  simple?: boolean;
  /** Rows on a page; 10 when absent. */
  taille?: number;
  /** The search field alone, and every row on one page. */
  rechercheSeule?: boolean;
  filtres?: FiltreTable[];
  /** Found as it was left when its page is drawn again, or come back to. */
  garde?: boolean;
}

/** Columns told apart, by their names. */
interface Reperes<C extends string> {
  /** Aligned as numbers; on a card, their head says what they count. */
  nombres?: readonly C[];
  /** The amount that matters most, and needs no head. */
  montant?: C;
  /** Those whose text wraps. */
  larges?: readonly C[];
  /** Where the columns don't fit, each row is a card rather than a line to scroll: this one and the first head it. */
  essentiel?: C;
  /** On a card, those that say little without their head. */
  nommees?: readonly C[];
}

export interface OptionsTableDonnees<L, C extends string>
  extends Omit<OptionsTable, "filtres" | "garde">,
    OptionsRangee<L>,
    Reperes<NoInfer<C>> {
  id: string;
  /** Of the frame; absent, made from the table's. */
  idCadre?: string;
  /** Of what, for those who don't see it. */
  libelle: string;
  lignes: readonly L[];
  /** From left to right, what each shows of a row; nothing shows a dash. */
  colonnes: Readonly<Record<C, Colonne<L>["lire"]>>;
  /** In place of the rows when there is none. Absent, a table that reads as a text says so; another shows its heads. */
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

/** A table whose rows change: `garnir` replaces them, and what was searched, sorted and filtered stays so. */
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

/** The table of every workspace, to search, sort and filter. Whatever points at a column names it. */
export const tableDonnees = <L, C extends string>(options: OptionsTableDonnees<L, C>): HTMLElement =>
  tableAGarnir(options).racine;
