import type { FormeTable, TablePlan } from "../donnees.ts";

interface Taille {
  largeur: number;
  hauteur: number;
}

/** Size of a table on the plan, with its chairs. */
function planTaille(forme: FormeTable): Taille {
  if (forme === "L") return { largeur: 180, hauteur: 160 };
  return forme === "rectangle" ? { largeur: 170, hauteur: 120 } : { largeur: 140, hauteur: 140 };
}

/** Position and size of a table, in pixels of the canvas. */
export interface Emplacement extends Taille {
  table: TablePlan;
  gauche: number;
  haut: number;
}

interface Disposition extends Taille {
  emplacements: Emplacement[];
  /** Returns how far from the left a table's centre is. If the table isn't drawn: the centre of all tables. */
  centre: (numero: string) => number;
}

/** Margin around the tables, in units of the plan. */
const BORD = 15;
const VIDE = 120;

/** Places the tables in a room `salle` pixels wide. They stay large enough for a finger: a wider plan scrolls. */
export function disposer(tables: readonly TablePlan[], salle: number): Disposition {
  if (tables.length === 0) return { largeur: 0, hauteur: VIDE, emplacements: [], centre: () => 0 };
  const posees = tables.map((table) => ({ table, ...planTaille(table.forme) }));
  const gauche = Math.min(...tables.map(({ x }) => x));
  const haut = Math.min(...tables.map(({ y }) => y));
  const droite = Math.max(...posees.map(({ table, largeur }) => table.x + largeur));
  const bas = Math.max(...posees.map(({ table, hauteur }) => table.y + hauteur));
  const largeur = droite - gauche + 2 * BORD;
  const hauteur = bas - haut + 40;
  const echelle = Math.min(1.1, Math.max(0.6, Math.max(240, salle - 16) / largeur));
  const pixels = (unites: number) => Math.round(unites * echelle);
  return {
    largeur: pixels(largeur),
    hauteur: pixels(hauteur),
    emplacements: posees.map((posee) => ({
      table: posee.table,
      gauche: pixels(posee.table.x - gauche + BORD),
      haut: pixels(posee.table.y - haut + BORD),
      largeur: pixels(posee.largeur),
      hauteur: pixels(posee.hauteur),
    })),
    centre: (numero) => {
      const visees = posees.filter(({ table }) => table.numero === numero);
      const centres = (visees.length > 0 ? visees : posees).map((posee) => posee.table.x + posee.largeur / 2);
      const cible = centres.reduce((somme, centre) => somme + centre, 0) / centres.length;
      return (cible - gauche + BORD) * echelle;
    },
  };
}
