import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import { EtatVisite } from "../../commun/vivant.ts";

export interface EtatTable {
  /** The sorted column, null at first. */
  col: number | null;
  sens: 1 | -1;
  /** From 1. */
  page: number;
  taille: number;
  /** The text searched, as it was typed. */
  q: string;
  /** The value chosen in each filter, by its position; empty leaves every row. */
  f: string[];
}

/** More rows than any table holds: they all lie on one page. */
const TOUTES = 100_000;

function etatInitial({ rechercheSeule, taille = 10 }: OptionsTable): EtatTable {
  return { col: null, sens: 1, page: 1, taille: rechercheSeule ? TOUTES : taille, q: "", f: [] };
}

const ETATS = new EtatVisite(() => new Map<string, EtatTable>());

/** A new one, unless the page has its table found as it was left when it is drawn again, or come back to. */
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
  /** The first position shown, from 0, and the one after the last. */
  debut: number;
  fin: number;
}

/** A page beyond the last one is brought back to it. */
export function trancher(lignes: number, { page, taille }: EtatTable): Tranche {
  const pages = Math.max(1, Math.ceil(lignes / taille));
  const vue = Math.min(Math.max(1, page), pages);
  return { page: vue, pages, debut: (vue - 1) * taille, fin: Math.min(lignes, vue * taille) };
}

/** "1 – 9 sur 9 (filtrées sur 11)" */
export function situer({ debut, fin }: Tranche, retenues: number, total: number): string {
  if (retenues === 0) return total > 0 ? "Aucune ligne trouvée" : "0 sur 0";
  const position = `${debut + 1} – ${fin} sur ${retenues}`;
  return retenues < total ? `${position} (filtrées sur ${total})` : position;
}
