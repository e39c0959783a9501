import { bouton, el, lien, tableau } from "../../../../../commun/elements.ts";
import { encadrer } from "../../../../../commun/espaces/tableau-donnees.ts";

export interface LigneTableDonnees {
  /** One a column; what is absent or empty shows a dash. */
  cellules: readonly (string | number | Node | null | undefined)[];
  /** What the row leads to: an address, or else a window. */
  lien?: string;
  action?: () => void;
  /** Read out in place of the first cell. */
  nom?: string;
  attrs?: Readonly<Record<string, string>>;
  classe?: string;
}

interface Colonnes {
  colonnes: readonly string[];
  /** Positions of the columns aligned as numbers, of the amount that matters most, of those whose text wraps. */
  nombres?: readonly number[];
  montant?: number;
  larges?: readonly number[];
}

export interface OptionsTableDonnees extends Colonnes {
  id: string;
  /** Of the frame; absent, made from the table's. */
  idCadre?: string;
  libelle?: string;
  lignes: readonly LigneTableDonnees[];
  /** In place of the rows when there is none. */
  vide?: string | Node;
  /** As high as its rows. */
  court?: boolean;
  /** Sorted by its heads, without search nor pages. */
  simple?: boolean;
  taille?: number;
}

/** The way into the row, by the keyboard too. */
function acces(cellule: HTMLTableCellElement, { lien: adresse, action, nom }: LigneTableDonnees): void {
  const element = adresse ? lien(adresse) : action ? bouton("", "tb-dt-lien", action) : null;
  if (!element) return;
  element.append(...cellule.childNodes);
  if (nom) element.ariaLabel = nom;
  if (!adresse) element.ariaHasPopup = "dialog";
  cellule.append(element);
}

function rangee(
  ligne: LigneTableDonnees,
  { nombres = [], larges = [], montant }: Colonnes,
): HTMLTableRowElement {
  const cellules = ligne.cellules.map((valeur, col) => {
    const cellule = el("td", null, valeur === null || valeur === undefined || valeur === "" ? "—" : valeur);
    cellule.classList.toggle("tb-caisse-dt-ref", col === 0);
    cellule.classList.toggle("nombre", nombres.includes(col));
    cellule.classList.toggle("tb-caisse-dt-montant", col === montant);
    cellule.classList.toggle("tb-caisse-dt-large", larges.includes(col));
    return cellule;
  });
  if (cellules[0]) acces(cellules[0], ligne);
  const element = el("tr", `tb-caisse-dt-ligne ${ligne.classe ?? ""}`.trim(), ...cellules);
  element.classList.toggle("cliquable", Boolean(ligne.lien || ligne.action));
  for (const [nom, valeur] of Object.entries(ligne.attrs ?? {})) element.setAttribute(nom, valeur);
  return element;
}

/** The rows of a table, or the one that says that it is empty. */
export function rangees(
  lignes: readonly LigneTableDonnees[],
  colonnes: Colonnes,
  vide: string | Node = "Aucune donnée.",
): HTMLTableRowElement[] {
  if (lignes.length > 0) return lignes.map((ligne) => rangee(ligne, colonnes));
  const cellule = el("td", "tb-caisse-dt-vide", vide);
  cellule.colSpan = colonnes.colonnes.length;
  return [el("tr", null, cellule)];
}

/** A tap anywhere in a row takes the row's own way in, which whoever guards the addresses sees. */
function suivreRangee({ target }: MouseEvent): void {
  if (!(target instanceof Element) || target.closest("a, button")) return;
  target.closest("tr.cliquable")?.querySelector<HTMLElement>(".tb-caisse-dt-ref > :is(a, button)")?.click();
}

export function tableDonnees(options: OptionsTableDonnees): HTMLElement {
  const { id, libelle = "Tableau", lignes, vide, court = false, nombres = [], montant } = options;
  const table = tableau(options.colonnes);
  table.id = id;
  for (const col of [...nombres, ...(montant === undefined ? [] : [montant])])
    table.tHead?.rows[0]?.cells[col]?.classList.add("nombre");
  const corps = el("tbody", null, ...rangees(lignes, options, vide));
  corps.addEventListener("click", suivreRangee);
  table.append(corps);
  const { simple, taille } = options;
  const enveloppe = encadrer(table, libelle, { ...(simple && { simple }), ...(taille && { taille }) });
  const cadre = table.parentElement;
  if (cadre) cadre.id = options.idCadre ?? `${id}-cadre`;
  cadre?.classList.toggle("court", court);
  return enveloppe;
}
