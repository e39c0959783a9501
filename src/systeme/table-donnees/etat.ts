import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import { EtatVisite } from "../../commun/vivant.ts";

export interface EtatTable {
  /** Rank of the sorted column; null: not sorted yet. */
  col: number | null;
  sens: 1 | -1;
  /** Page shown, from 1. */
  page: number;
  taille: number;
  /** Text typed in the search field. */
  q: string;
  /** Value chosen in each filter, in their order; empty: every row stays. */
  f: string[];
}

/** Page size that no table reaches: every row is on one page. */
const TOUTES = 100_000;

function etatInitial({ rechercheSeule, taille = 10 }: OptionsTable): EtatTable {
  return { col: null, sens: 1, page: 1, taille: rechercheSeule ? TOUTES : taille, q: "", f: [] };
}

const ETATS = new EtatVisite(() => new Map<string, EtatTable>());

/**
 * State of a table. With `garde`, the table stays as it was left when its page is drawn again, or when the user comes
 * back.
 */
export function etatDe(id: string, options: OptionsTable): EtatTable {
  if (!options.garde) return etatInitial(options);
  const etats = ETATS.courant;
  const etat = etats.get(id) ?? etatInitial(options);
  etats.set(id, etat);
  return etat;
}

interface Tranche {
  page: number;
  pages: number;
  /** First row shown, from 0; `fin` is the row after the last one. */
  debut: number;
  fin: number;
}

/** Rows of the current page; a page number that is too high gives the last page. */
export function trancher(lignes: number, { page, taille }: EtatTable): Tranche {
  const pages = Math.max(1, Math.ceil(lignes / taille));
  const vue = Math.min(Math.max(1, page), pages);
  return { page: vue, pages, debut: (vue - 1) * taille, fin: Math.min(lignes, vue * taille) };
}

/** Which rows are shown, such as "1 – 9 sur 9 (filtrées sur 11)". */
export function situer({ debut, fin }: Tranche, retenues: number, total: number): string {
  if (retenues === 0) return total > 0 ? "Aucune ligne trouvée" : "0 sur 0";
  const position = `${debut + 1} – ${fin} sur ${retenues}`;
  return retenues < total ? `${position} (filtrées sur ${total})` : position;
}
