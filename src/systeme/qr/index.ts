import { svg } from "../../commun/elements.ts";
import { encoder } from "./encoder.ts";
import "./publie.ts";

const MARGE = 2;

/** A reader needs dark on light, whatever the screen around it. */
function dessiner(texte: string, taille: number): SVGSVGElement {
  const lignes = encoder(texte);
  let trace = "";
  for (const [y, ligne] of lignes.entries()) {
    for (const [x, sombre] of ligne.entries()) {
      if (sombre) trace += `M${x + MARGE} ${y + MARGE}h1v1h-1z`;
    }
  }
  const cadre = lignes.length + 2 * MARGE;
  return svg(
    "svg",
    {
      viewBox: `0 0 ${cadre} ${cadre}`,
      width: taille,
      height: taille,
      role: "img",
      "aria-label": "Code QR",
      "shape-rendering": "crispEdges",
    },
    svg("path", { d: `M0 0h${cadre}v${cadre}H0z`, fill: "#fff" }),
    svg("path", { d: trace, fill: "#12211f" }),
  );
}

window.QUORVEL_QR = { svg: dessiner };
