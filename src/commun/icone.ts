import { svg } from "./elements.ts";

interface DessinIcone {
  classe?: string;
  epaisseur?: number;
  plein?: boolean;
}

/** Draws one outline of `traces.ts` in the colour of the text. Without `trace`, the picture is empty. */
export function dessinerIcone(
  trace: string | undefined,
  taille: number,
  dessin: DessinIcone = {},
): SVGSVGElement {
  const image = svg("svg", {
    viewBox: "0 0 24 24",
    width: taille,
    height: taille,
    fill: dessin.plein ? "currentColor" : "none",
    stroke: "currentColor",
    "stroke-width": dessin.epaisseur ?? 1.8,
    "stroke-linecap": "round",
    "stroke-linejoin": "round",
    "aria-hidden": "true",
    focusable: "false",
  });
  if (dessin.classe) image.setAttribute("class", dessin.classe);
  if (trace) image.append(svg("path", { d: trace }));
  return image;
}
