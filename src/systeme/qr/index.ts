import generateur from "qrcode-generator";
import { svg } from "../../commun/elements.ts";
import "./publie.ts";

const MARGE = 2;

/** A reader needs dark on light, whatever the screen around it. */
function dessiner(texte: string, taille: number): SVGSVGElement {
  const code = generateur(0, "M");
  // The package reads a text byte by byte: French ones are handed over in UTF-8.
  code.addData(String.fromCharCode(...new TextEncoder().encode(texte)), "Byte");
  code.make();
  const cotes = code.getModuleCount();
  let trace = "";
  for (let ligne = 0; ligne < cotes; ligne++) {
    for (let colonne = 0; colonne < cotes; colonne++) {
      if (code.isDark(ligne, colonne)) trace += `M${colonne + MARGE} ${ligne + MARGE}h1v1h-1z`;
    }
  }
  const cadre = cotes + 2 * MARGE;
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
