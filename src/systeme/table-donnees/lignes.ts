import { borner } from "../../commun/bornes.ts";
import type { FiltreTable, OptionsTable } from "../../commun/espaces/table-donnees.ts";
import type { Commandes } from "./commandes.ts";
import { type EtatTable, situer, trancher } from "./etat.ts";
import { cleTri, comparer, espacesOrdinaires } from "./tri.ts";

const texte = (element: Element | undefined) => espacesOrdinaires(element?.textContent ?? "");

/** A row of a single cell says that the table is empty: it is no data. */
export function lignesDe(corps: HTMLTableSectionElement): HTMLTableRowElement[] {
  return Array.from(corps.rows).filter((ligne) => ligne.childElementCount > 1);
}

/** Puts the rows in the order of the sorted column, on the page too. */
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
  // A search in a sorted table finds them in order already.
  if (triees.every((ligne, rang) => ligne === lignes[rang])) return lignes;
  // All out, then all in: one by one, thousands of rows would cost twice the time.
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
  const cherche = espacesOrdinaires(q).trim().toLowerCase();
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

/** Shows the rows of the page among those that the search and the filters keep. */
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
    // Without pages, only a search in vain is told.
    position.hidden = retenues.length > 0 || lignes.length === 0;
    return;
  }
  // Rows left out are told even when the others fit on one page.
  pied.hidden = tranche.pages === 1 && retenues.length === lignes.length;
  outils.hidden = lignes.length <= 5 && etat.q === "" && commandes.filtres.length === 0;
}
