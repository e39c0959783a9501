import { el } from "../../../commun/elements.ts";
import { type OptionsTableDonnees, tableAGarnir } from "../../../commun/espaces/table-donnees.ts";

/** A log: the note `vide` while nothing was done, then a table. Updating the table keeps its search. */
export function zoneJournal<L, C extends string>(
  vide: Node,
  lire: () => readonly L[],
  table: Omit<OptionsTableDonnees<L, C>, "lignes">,
): { zone: HTMLElement; actualiser: () => void } {
  const zone = el("div", null, vide);
  let garnir: ((lignes: readonly L[]) => void) | null = null;
  const actualiser = () => {
    const lignes = lire();
    if (garnir) return garnir(lignes);
    if (lignes.length === 0) return;
    const grille = tableAGarnir({ ...table, lignes, enTexte: true, rechercheSeule: true });
    garnir = grille.garnir;
    zone.replaceChildren(grille.racine);
  };
  actualiser();
  return { zone, actualiser };
}
