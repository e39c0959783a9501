import { svg } from "../../../../../commun/elements.ts";

/** This file holds the size, scale, grid and labels that the cash desk's SVG charts share. */

export const LARGEUR = 320;
/** Width of a date such as "15/06", with some space around it. */
const LARGEUR_DATE = 42;

export interface Cadre {
  hauteur: number;
  gauche: number;
  droite: number;
  haut: number;
  bas: number;
}

interface Echelle {
  maximum: number;
  /** Vertical position of a value, from the top of the chart. */
  y: (valeur: number) => number;
}

export function echelle(montants: readonly number[], { hauteur, haut, bas }: Cadre): Echelle {
  const maximum = Math.max(1, ...montants);
  return { maximum, y: (valeur) => haut + (hauteur - haut - bas) * (1 - valeur / maximum) };
}

function texte(contenu: string, x: number, y: number, ancre: "middle" | "end"): SVGTextElement {
  const element = svg("text", { x, y, "text-anchor": ancre });
  element.textContent = contenu;
  return element;
}

/** Labels under the bars or points. When they would touch, some are hidden, but never the last one. */
export function reperes(noms: readonly string[], x: (rang: number) => number, y: number): SVGTextElement[] {
  const ecart = noms.length > 1 ? x(1) - x(0) : LARGEUR;
  const pas = Math.ceil(LARGEUR_DATE / ecart);
  return noms.map((nom, rang) => {
    const repere = texte(nom, x(rang), y, "middle");
    if ((noms.length - 1 - rang) % pas !== 0) repere.setAttribute("visibility", "hidden");
    return repere;
  });
}

const graduation = (valeur: number): string =>
  valeur >= 1000 ? `${Math.round(valeur / 1000)}k` : String(Math.round(valeur));

export const grille = (valeurs: readonly number[], { y }: Echelle, cadre: Cadre): SVGElement[] =>
  valeurs.flatMap((valeur) => [
    svg("line", {
      class: "tb-caisse-courbe-grille",
      x1: cadre.gauche,
      x2: LARGEUR - cadre.droite,
      y1: y(valeur),
      y2: y(valeur),
    }),
    texte(graduation(valeur), cadre.gauche - 4, y(valeur) + 3, "end"),
  ]);

/** SVG chart. Screen readers read `libelle` instead, which lists its values. */
export function image(libelle: string, hauteur: number, classe: string, traits: SVGElement[]): SVGSVGElement {
  const element = svg("svg", { class: classe, viewBox: `0 0 ${LARGEUR} ${hauteur}`, role: "img" }, ...traits);
  element.setAttribute("aria-label", libelle);
  return element;
}
