import { svg } from "./elements.ts";
import { ANNEAU, CADRE_EMBLEME, LETTRES, LOSANGES } from "./embleme-traces.ts";

/** Draws the emblem in the colour of the text. `variante` chooses the letter inside the ring. */
export function embleme(
  taille: number,
  classe?: string,
  variante: keyof typeof LETTRES = "produit",
): SVGSVGElement {
  return svg(
    "svg",
    {
      class: classe ? `embleme ${classe}` : "embleme",
      viewBox: CADRE_EMBLEME,
      width: taille,
      height: taille,
      "aria-hidden": "true",
      focusable: "false",
    },
    svg("path", { d: ANNEAU, fill: "none", stroke: "currentColor", "stroke-width": 3 }),
    svg("path", { d: LETTRES[variante], fill: "currentColor" }),
    svg("path", { d: LOSANGES, fill: "currentColor" }),
  );
}
