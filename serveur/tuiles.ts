import { propre } from "../src/commun/noms.ts";
import { ETABLISSEMENTS } from "./graine/etablissements.ts";

/** A line of the map: points as (longitude, latitude). This file draws the map's tiles, without a network. */
type Trait = [number, number][];

const RIVAGE: Trait = [
  [-7.53, 4.36],
  [-7.0, 4.5],
  [-6.62, 4.73],
  [-6.08, 4.94],
  [-5.55, 5.06],
  [-5.0, 5.13],
  [-4.4, 5.19],
  [-4.02, 5.24],
  [-3.73, 5.19],
  [-3.28, 5.12],
  [-2.9, 5.06],
];
const LAGUNE: Trait = [
  [-4.75, 5.27],
  [-4.4, 5.29],
  [-4.2, 5.3],
  [-4.08, 5.32],
  [-4.035, 5.35],
  [-4.03, 5.314],
  [-4.014, 5.314],
  [-4.008, 5.335],
  [-4.0, 5.318],
  [-3.96, 5.325],
  [-3.88, 5.335],
  [-3.75, 5.26],
  [-3.7, 5.22],
  [-3.78, 5.225],
  [-3.92, 5.268],
  [-3.99, 5.268],
  [-4.03, 5.28],
  [-4.1, 5.275],
  [-4.4, 5.23],
  [-4.75, 5.24],
];
/** Abidjan's island in the middle of the lagoon, where some hotels are. */
const ILE: Trait = [
  [-4.02, 5.302],
  [-4.008, 5.309],
  [-3.985, 5.306],
  [-3.945, 5.3],
  [-3.93, 5.29],
  [-3.96, 5.279],
  [-3.985, 5.277],
  [-4.008, 5.29],
];
const ROUTES: Trait[] = [
  [
    [-4.02, 5.33],
    [-4.82, 5.9],
    [-5.27, 6.82],
    [-5.03, 7.69],
    [-5.1, 8.14],
    [-5.2, 9.59],
    [-5.63, 9.45],
  ],
  [
    [-5.27, 6.82],
    [-6.44, 6.88],
    [-7.55, 7.41],
    [-8.15, 7.26],
  ],
  [
    [-4.02, 5.33],
    [-4.38, 5.32],
    [-5.57, 5.07],
    [-6.63, 4.75],
  ],
  [
    [-4.02, 5.3],
    [-3.73, 5.2],
    [-3.29, 5.14],
  ],
  [
    [-4.02, 5.33],
    [-3.5, 6.73],
    [-3.0, 9.27],
  ],
  [
    [-6.44, 6.88],
    [-5.95, 6.13],
    [-6.63, 4.75],
  ],
];

const COTE = 256;

function projection(
  zoom: number,
  x: number,
  y: number,
): (longitude: number, latitude: number) => [number, number] {
  const monde = COTE * 2 ** zoom;
  return (longitude, latitude) => {
    const sinus = Math.sin((latitude * Math.PI) / 180);
    return [
      ((longitude + 180) / 360) * monde - x * COTE,
      (0.5 - Math.log((1 + sinus) / (1 - sinus)) / (4 * Math.PI)) * monde - y * COTE,
    ];
  };
}

export function tuile(zoom: number, x: number, y: number): string {
  const placer = projection(zoom, x, y);
  const chemin = (trait: Trait) =>
    trait
      .map(([longitude, latitude]) =>
        placer(longitude, latitude)
          .map((nombre) => nombre.toFixed(1))
          .join(" "),
      )
      .join("L");
  const rues = zoom >= 13 ? quadrillage(zoom) : "";
  const lieux = new Map(ETABLISSEMENTS.map(({ commune, lat, lng }) => [commune, [lng, lat] as const]));
  const noms = Array.from(lieux, ([commune, [longitude, latitude]]) => {
    const [gauche, haut] = placer(longitude, latitude);
    return gauche < -90 || gauche > COTE + 90 || haut < -20 || haut > COTE + 20 || zoom < 7
      ? ""
      : `<text x="${gauche.toFixed(0)}" y="${haut.toFixed(0)}">${propre(commune)}</text>`;
  }).join("");
  return (
    `<svg xmlns="http://www.w3.org/2000/svg" width="${COTE}" height="${COTE}" viewBox="0 0 ${COTE} ${COTE}">` +
    `<rect width="${COTE}" height="${COTE}" fill="#eef0e4"/>${rues}` +
    `<path fill="#a9d6d2" d="M${chemin(RIVAGE)}L${placer(-2.9, 0).join(" ")}L${placer(-7.53, 0).join(" ")}z"/>` +
    `<path fill="#a9d6d2" fill-rule="evenodd" d="M${chemin(LAGUNE)}zM${chemin(ILE)}z"/>` +
    `<g fill="none" stroke-linejoin="round">${ROUTES.map((route) => `<path stroke="#fff" stroke-width="5" d="M${chemin(route)}"/><path stroke="#efc98a" stroke-width="3" d="M${chemin(route)}"/>`).join("")}</g>` +
    `<g font-family="Inter,sans-serif" font-size="12" font-weight="600" fill="#485755" stroke="#fff" stroke-width="3" paint-order="stroke" text-anchor="middle">${noms}</g></svg>`
  );
}

/** Draws invented streets for close zooms. They go on from one tile to the next. */
function quadrillage(zoom: number): string {
  const pas = zoom >= 16 ? 128 : 64;
  const traits: string[] = [];
  for (let place = 24; place < COTE; place += pas) {
    traits.push(`M0 ${place}H${COTE}`, `M${place + 9} 0V${COTE}`);
  }
  return `<path fill="none" stroke="#fff" stroke-width="${zoom >= 15 ? 6 : 3}" d="${traits.join("")}"/>`;
}
