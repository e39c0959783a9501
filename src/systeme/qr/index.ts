import { correction, generate, mode } from "lean-qr";
import { svg } from "../../commun/elements.ts";
import "./publie.ts";

const MARGE = 2;

/** Draws the code dark on white, even on a dark screen: scanners need that. */
function dessiner(texte: string, taille: number): SVGSVGElement {
  // Writes bytes: the UTF-8 mode would begin with an encoding marker, which some of the reception's scanners type out.
  const code = generate(mode.bytes(new TextEncoder().encode(texte)), { minCorrectionLevel: correction.M });
  let trace = "";
  for (let y = 0; y < code.size; y++) {
    for (let x = 0; x < code.size; x++) {
      if (code.get(x, y)) trace += `M${x + MARGE} ${y + MARGE}h1v1h-1z`;
    }
  }
  const cadre = code.size + 2 * MARGE;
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
