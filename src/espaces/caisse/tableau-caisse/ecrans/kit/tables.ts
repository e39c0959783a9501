import { bouton, el, lien, tableau } from "../../../../../commun/elements.ts";
import { lireCommeTable } from "../../../../../commun/espaces/repartition.ts";
import { encadrer } from "../../../../../commun/espaces/tableau-donnees.ts";

const VIDE = "—";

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
  /** On a phone each row is a card: this column stands beside the first one, above the others. */
  essentiel: number;
  /** On a card, those that say little without their head. Numbers always have it. */
  nommees?: readonly number[];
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

/**
 * What a row needs to be read as a card: the heads that its values lack, and a point between two texts. What is empty,
 * or said again by the next value, is left out.
 */
function mettreEnFiche(
  cellules: readonly HTMLTableCellElement[],
  { colonnes, essentiel, nombres = [], nommees = [] }: Colonnes,
): void {
  cellules[essentiel]?.classList.add("tb-dt-fiche-fin");
  const faits = Array.from(cellules.entries()).filter(([col]) => col > 0 && col !== essentiel);
  let precedent: HTMLTableCellElement | undefined;
  for (const [rang, [col, cellule]] of faits.entries()) {
    const texte = cellule.textContent ?? "";
    const libelle = colonnes[col] ?? "";
    const nomme = nombres.includes(col) || nommees.includes(col);
    const repris = !nomme && faits[rang + 1]?.[1].textContent?.startsWith(texte);
    if (texte === VIDE || repris) {
      cellule.classList.add("tb-dt-fiche-sans");
      continue;
    }
    const dit = texte.toLowerCase().startsWith(libelle.toLowerCase());
    if (nomme && !dit) cellule.dataset.libelle = libelle;
    const enTexte = cellule.firstElementChild === null;
    if (enTexte) precedent?.classList.add("tb-dt-fiche-suivi");
    precedent = enTexte ? cellule : undefined;
  }
}

function rangee(ligne: LigneTableDonnees, options: Colonnes): HTMLTableRowElement {
  const { nombres = [], larges = [], montant } = options;
  const cellules = ligne.cellules.map((valeur, col) => {
    const cellule = el("td", null, valeur === null || valeur === undefined || valeur === "" ? VIDE : valeur);
    cellule.classList.toggle("tb-caisse-dt-ref", col === 0);
    cellule.classList.toggle("nombre", nombres.includes(col));
    cellule.classList.toggle("tb-caisse-dt-montant", col === montant);
    cellule.classList.toggle("tb-caisse-dt-large", larges.includes(col));
    return cellule;
  });
  mettreEnFiche(cellules, options);
  if (cellules[0]) acces(cellules[0], ligne);
  const element = el("tr", `tb-caisse-dt-ligne ${ligne.classe ?? ""}`.trim(), ...cellules);
  element.classList.toggle("cliquable", Boolean(ligne.lien || ligne.action));
  for (const [nom, valeur] of Object.entries(ligne.attrs ?? {})) element.setAttribute(nom, valeur);
  return element;
}

function rangees(
  lignes: readonly LigneTableDonnees[],
  colonnes: Colonnes,
  vide: string | Node = "Aucune donnée.",
): HTMLTableRowElement[] {
  if (lignes.length > 0) return lignes.map((ligne) => rangee(ligne, colonnes));
  const cellule = el("td", "tb-caisse-dt-vide", vide);
  cellule.colSpan = colonnes.colonnes.length;
  return [el("tr", null, cellule)];
}

/** Gives a table its rows, or the one that says that it is empty, in place of those that it had. */
export function garnir(
  table: HTMLTableElement,
  { lignes, vide, ...colonnes }: Colonnes & Pick<OptionsTableDonnees, "lignes" | "vide">,
): void {
  table.tBodies[0]?.replaceChildren(...rangees(lignes, colonnes, vide));
  lireCommeTable(table);
}

/** A tap anywhere in a row takes the row's own way in, which whoever guards the addresses sees. */
function suivreRangee({ target }: MouseEvent): void {
  if (!(target instanceof Element) || target.closest("a, button")) return;
  target.closest("tr.cliquable")?.querySelector<HTMLElement>(".tb-caisse-dt-ref > :is(a, button)")?.click();
}

export function tableDonnees(options: OptionsTableDonnees): HTMLElement {
  const { id, libelle = "Tableau", court = false, nombres = [], montant } = options;
  const table = tableau(options.colonnes);
  table.id = id;
  for (const col of [...nombres, ...(montant === undefined ? [] : [montant])])
    table.tHead?.rows[0]?.cells[col]?.classList.add("nombre");
  table.createTBody().addEventListener("click", suivreRangee);
  garnir(table, options);
  const { simple, taille } = options;
  const enveloppe = encadrer(table, libelle, { ...(simple && { simple }), ...(taille && { taille }) });
  table.classList.add("en-fiches");
  const cadre = table.parentElement;
  if (cadre) cadre.id = options.idCadre ?? `${id}-cadre`;
  cadre?.classList.toggle("court", court);
  return enveloppe;
}
