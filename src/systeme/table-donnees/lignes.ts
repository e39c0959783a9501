import { borner } from "../../commun/bornes.ts";
import type { FiltreTable, OptionsTable } from "../../commun/espaces/table-donnees.ts";
import { enMots, espacesOrdinaires } from "../../commun/typographie.ts";
import type { Commandes } from "./commandes.ts";
import { type EtatTable, situer, trancher } from "./etat.ts";
import { cleTri, comparer } from "./tri.ts";

const texte = (element: Element | undefined) => espacesOrdinaires(element?.textContent ?? "");

/** Rows that hold data. A row with a single cell only says that the table is empty. */
export function lignesDe(corps: HTMLTableSectionElement): HTMLTableRowElement[] {
  return Array.from(corps.rows).filter((ligne) => ligne.childElementCount > 1);
}

/** Sorts the rows by the chosen column, puts them in this order on the page, and returns them. */
export function ranger(
  corps: HTMLTableSectionElement,
  lignes: HTMLTableRowElement[],
  { col, sens }: EtatTable,
): HTMLTableRowElement[] {
  if (col === null) return lignes;
  const triees = lignes
    .map((ligne) => ({ ligne, cle: cleTri(texte(ligne.cells[col])) }))
    .sort((une, autre) => sens * comparer(une.cle, autre.cle))
    .map(({ ligne }) => ligne);
  // Already in order, as after a search: the page needs no change.
  if (triees.every((ligne, rang) => ligne === lignes[rang])) return lignes;
  // Removes all the rows, then adds them all: moving thousands one by one takes twice as long.
  const donnees = new Set<Element>(lignes);
  corps.replaceChildren(...Array.from(corps.children).filter((ligne) => !donnees.has(ligne)));
  corps.append(...triees);
  return triees;
}

function retenir(
  lignes: HTMLTableRowElement[],
  { q, f }: EtatTable,
  filtres: FiltreTable[] = [],
): HTMLTableRowElement[] {
  const cherche = enMots(q);
  const actifs = filtres
    .map((filtre, rang) => ({ ...filtre, valeur: espacesOrdinaires(f[rang] ?? "") }))
    .filter(({ valeur }) => valeur !== "");
  return lignes.filter(
    (ligne) =>
      (cherche === "" || texte(ligne).toLowerCase().includes(cherche)) &&
      actifs.every(({ col, exact, valeur }) => {
        const cellule = texte(ligne.cells[col]);
        return exact ? cellule === valeur : cellule.includes(valeur);
      }),
  );
}

/** Applies the search and the filters, then shows only the rows of the current page. */
export function paginer(
  lignes: HTMLTableRowElement[],
  etat: EtatTable,
  commandes: Commandes,
  options: OptionsTable,
): void {
  const retenues = retenir(lignes, etat, options.rechercheSeule ? [] : options.filtres);
  const tranche = trancher(retenues.length, etat);
  etat.page = tranche.page;
  const montrees = new Set(retenues.slice(tranche.debut, tranche.fin));
  for (const ligne of lignes) {
    const cachee = !montrees.has(ligne);
    if (ligne.hidden !== cachee) ligne.hidden = cachee;
  }

  const { outils, pied, position, precedente, suivante } = commandes;
  position.textContent = situer(tranche, retenues.length, lignes.length);
  borner(precedente, suivante, tranche.page === 1, tranche.page === tranche.pages);
  if (options.rechercheSeule) {
    // Without pages, this line only says when a search found nothing.
    position.hidden = retenues.length > 0 || lignes.length === 0;
    return;
  }
  // The count stays in sight while a search or a filter hides rows, even if one page is enough.
  pied.hidden = tranche.pages === 1 && retenues.length === lignes.length;
  outils.hidden = lignes.length <= 5 && etat.q === "" && commandes.filtres.length === 0;
}
