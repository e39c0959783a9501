import { svg } from "./elements.ts";

interface DessinIcone {
  classe?: string;
  epaisseur?: number;
  plein?: boolean;
}

/** One stroked outline on the 24-unit grid, in the current text colour; without an outline, an empty picture. */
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
