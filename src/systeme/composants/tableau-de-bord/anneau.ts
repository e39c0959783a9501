import { el, svg } from "../../../commun/elements.ts";
import type { OptionsGraphique, SegmentGraphique } from "../../../commun/espaces/composants.ts";
import { classeSerie, lecture, part, total } from "./parts.ts";
import { legende } from "./repartition.ts";

/** With this radius the circumference is 100 units: a dash length is a percentage. */
const CERCLE = { cx: 21, cy: 21, r: 15.915, fill: "none", "stroke-width": 5 };

export function anneau(segments: SegmentGraphique[], options: OptionsGraphique = {}): HTMLElement {
  const somme = total(segments);
  const dessin = svg(
    "svg",
    { viewBox: "0 0 42 42", "aria-hidden": "true", focusable: "false" },
    svg("circle", { class: "tb-anneau-fond", ...CERCLE }),
  );
  let avant = 0;
  for (const [rang, segment] of segments.entries()) {
    const longueur = part(segment.valeur, somme);
    if (longueur === 0) continue;
    dessin.append(
      svg("circle", {
        class: classeSerie(segment, rang),
        ...CERCLE,
        "stroke-dasharray": `${longueur} ${100 - longueur}`,
        "stroke-dashoffset": -avant,
      }),
    );
    avant += longueur;
  }
  const zone = el(
    "div",
    "tb-anneau",
    dessin,
    el(
      "div",
      "tb-anneau-centre",
      el("span", "tb-anneau-valeur", options.valeurCentre ?? somme),
      el("span", "tb-anneau-libelle", options.libelleCentre || "Total"),
    ),
  );
  zone.setAttribute("role", "img");
  zone.setAttribute("aria-label", lecture(options.titre || "Répartition", segments));
  return el("div", "tb-anneau-bloc", zone, legende(segments, somme));
}
