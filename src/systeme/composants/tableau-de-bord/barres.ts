import { el } from "../../../commun/elements.ts";
import type { OptionsGraphique, SegmentGraphique } from "../../../commun/espaces/composants.ts";
import { classeSerie, lecture, part } from "./parts.ts";

/** The longest bar is the largest value: the items are compared with each other, not with a total. */
export function barres(segments: SegmentGraphique[], options: OptionsGraphique = {}): HTMLElement {
  const reference = Math.max(0, ...segments.map(({ valeur }) => valeur));
  const liste = el(
    "div",
    "tb-barres",
    ...segments.map((segment, rang) => {
      const plein = el("span", `tb-barre-remplissage ${classeSerie(segment, rang)}`);
      plein.classList.toggle("vide", segment.valeur === 0);
      plein.style.width = `${part(segment.valeur, reference)}%`;
      return el(
        "div",
        "tb-barre-ligne",
        el("span", "tb-barre-libelle", segment.libelle),
        el("span", "tb-barre-piste", plein),
        el("span", "tb-barre-valeur", segment.texte ?? segment.valeur),
      );
    }),
  );
  const lettres = Math.max(0, ...segments.map(({ libelle }) => libelle.length));
  liste.style.setProperty("--libelles", `${lettres * 0.85}ch`);
  liste.classList.toggle("detaillees", Boolean(options.detaillees));
  liste.classList.toggle("etiquettes-haut", Boolean(options.etiquettesHaut));
  liste.setAttribute("role", "img");
  liste.setAttribute("aria-label", lecture(options.titre || "Comparaison", segments));
  return liste;
}
