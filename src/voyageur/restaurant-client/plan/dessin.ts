import { parCode } from "../../../commun/serveur/etat.ts";
import type { FormeTable, StatutTable, TablePlan } from "../donnees.ts";

/**
 * This file draws a table of the plan as SVG markup. The table's number comes from outside, so it is escaped. Colours
 * are attributes, because the page's security policy refuses inline styles.
 */

const echappes: Readonly<Record<string, string>> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };
const planEsc = (texte: string): string => texte.replace(/[&<>"]/g, (signe) => echappes[signe] ?? "");

const couleurs = (base: string, table: number, contour: number, chaise: number, bord: number) => ({
  table: `fill="rgba(${base},${table})" stroke="rgba(${base},${contour})"`,
  chaises: `fill="rgba(${base},${chaise})" stroke="rgba(${base},${bord})"`,
});

const LIBRE = couleurs("39,174,96", 0.18, 0.9, 0.35, 0.75);
const PLAN_PAL = parCode<StatutTable, typeof LIBRE>({
  libre: LIBRE,
  occupee: couleurs("243,156,18", 0.2, 0.95, 0.35, 0.8),
  reservee: couleurs("52,152,219", 0.16, 0.85, 0.3, 0.75),
});

const CHAISES = 16;

const rectangle = (x: number, y: number, largeur: number, hauteur: number, rayon: number): string =>
  `<rect x="${x}" y="${y}" width="${largeur}" height="${hauteur}" rx="${rayon}"/>`;

const chaise = (x: number, y: number, largeur: number, hauteur: number): string =>
  rectangle(Number(x.toFixed(1)), Number(y.toFixed(1)), largeur, hauteur, 3);

type Rangee = (centre: number) => string;
const horizontale =
  (y: number, longueur = 13): Rangee =>
  (centre) =>
    chaise(centre - longueur / 2, y, longueur, 8);
const verticale =
  (x: number, longueur = 13): Rangee =>
  (centre) =>
    chaise(x, centre - longueur / 2, 8, longueur);

/** Spreads `nombre` chairs evenly along a side. */
const cote = (nombre: number, debut: number, longueur: number, rangee: Rangee): string[] =>
  Array.from({ length: nombre }, (_, rang) => rangee(debut + (longueur * (rang + 1)) / (nombre + 1)));

interface Dessin {
  largeur: number;
  hauteur: number;
  /** Returns the chairs. There may be more than `nombre`: only the first ones are drawn. */
  chaises: (nombre: number) => string[];
  table: string;
  trait: number;
  /** Centre of the two labels, then their font sizes: table number, number of seats. */
  textes: [x: number, y: number, numero: number, places: number];
}

const DESSINS: Record<FormeTable, Dessin> = {
  ronde: {
    largeur: 140,
    hauteur: 140,
    chaises: (nombre) =>
      Array.from({ length: nombre }, (_, rang) => {
        const angle = (rang / nombre) * 2 * Math.PI - Math.PI / 2;
        const x = (70 + 47 * Math.cos(angle)).toFixed(1);
        const y = (70 + 47 * Math.sin(angle)).toFixed(1);
        return `<circle cx="${x}" cy="${y}" r="8"/>`;
      }),
    table: '<circle cx="70" cy="70" r="32"/>',
    trait: 2.5,
    textes: [70, 70, 13, 8.5],
  },
  carree: {
    largeur: 140,
    hauteur: 140,
    chaises: (nombre) => {
      const parCote = Math.ceil(nombre / 4);
      return [horizontale(31), horizontale(101), verticale(31), verticale(101)].flatMap((rangee) =>
        cote(parCote, 43, 54, rangee),
      );
    },
    table: rectangle(43, 43, 54, 54, 5),
    trait: 2.5,
    textes: [70, 70, 12, 8],
  },
  L: {
    largeur: 174,
    hauteur: 168,
    chaises: (nombre) => {
      const haut = Math.max(1, Math.round(0.38 * nombre));
      const droite = Math.round(0.12 * nombre);
      const bas = Math.max(1, Math.round(0.2 * nombre));
      return [
        ...cote(haut, 14, 130, horizontale(2, 12)),
        ...cote(droite, 14, 44, verticale(148, 12)),
        ...cote(bas, 14, 60, horizontale(142, 12)),
        ...cote(Math.max(0, nombre - haut - droite - bas), 14, 124, verticale(2, 12)),
      ];
    },
    table: rectangle(14, 14, 130, 44, 6) + rectangle(14, 57, 60, 81, 6),
    trait: 2.2,
    textes: [59.5, 36, 11, 7.5],
  },
  rectangle: {
    largeur: 170,
    hauteur: 120,
    chaises: (nombre) => {
      const parRangee = Math.max(1, Math.round(nombre / 2));
      return [horizontale(24), horizontale(88)].flatMap((rangee) => cote(parRangee, 35, 100, rangee));
    },
    table: rectangle(35, 36, 100, 48, 6),
    trait: 2.5,
    textes: [85, 60, 13, 8.5],
  },
};

export function planSVG({ numero, places, statut, forme }: TablePlan): string {
  const { largeur, hauteur, chaises, table, trait, textes } = DESSINS[forme];
  const [x, y, grand, petit] = textes;
  const nombre = Math.min(CHAISES, places);
  const palette = PLAN_PAL.get(statut) ?? LIBRE;
  const texte = (contenu: string, haut: number, taille: number, plus: string) =>
    `<text x="${x}" y="${haut}" text-anchor="middle" font-size="${taille}" ${plus}>${contenu}</text>`;
  return (
    `<svg viewBox="0 0 ${largeur} ${hauteur}" width="100%" height="100%" overflow="visible" aria-hidden="true">` +
    `<g ${palette.chaises} stroke-width="1.5">${chaises(nombre).slice(0, nombre).join("")}</g>` +
    `<g ${palette.table} stroke-width="${trait}">${table}</g>` +
    texte(planEsc(numero), y + 1, grand, 'dominant-baseline="central" font-weight="700" fill="#fff"') +
    texte(`${nombre}p.`, y + grand + 3, petit, 'fill="#cfe0da"') +
    "</svg>"
  );
}
