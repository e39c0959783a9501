import { el } from "../../../commun/elements.ts";
import type { OptionsGraphique, SegmentGraphique } from "../../../commun/espaces/composants.ts";
import { INSECABLE } from "../../../commun/typographie.ts";
import { classeSerie, lecture, part, pourcentage, total } from "./parts.ts";

/** Legend of a chart: colour, label, value and percentage of each part, even of one worth 0. */
export function legende(segments: SegmentGraphique[], somme: number): HTMLElement {
  return el(
    "ul",
    "tb-legende",
    ...segments.map((segment, rang) =>
      el(
        "li",
        null,
        el("span", `tb-legende-puce ${classeSerie(segment, rang)}`),
        el("span", null, segment.libelle),
        el("span", "tb-legende-valeur", segment.texte ?? segment.valeur),
        el("span", "tb-legende-pct", `${pourcentage(segment.valeur, somme)}${INSECABLE}%`),
      ),
    ),
  );
}

export function repartition(segments: SegmentGraphique[], options: OptionsGraphique = {}): HTMLElement {
  const somme = total(segments);
  const barre = el("div", "tb-barre-empilee");
  barre.setAttribute("role", "img");
  barre.setAttribute(
    "aria-label",
    lecture(options.titre || "Répartition", segments, ({ texte, valeur }) => texte ?? valeur),
  );
  for (const [rang, segment] of segments.entries()) {
    if (segment.valeur === 0) continue;
    const tranche = el("span", `tb-barre-segment ${classeSerie(segment, rang)}`);
    tranche.style.width = `${part(segment.valeur, somme)}%`;
    barre.append(tranche);
  }
  return el("div", "tb-repartition", barre, legende(segments, somme));
}
