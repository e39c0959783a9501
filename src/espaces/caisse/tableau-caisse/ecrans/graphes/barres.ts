import { el, svg } from "../../../../../commun/elements.ts";
import { milliers } from "../../../../../commun/typographie.ts";
import { type Cadre, echelle, grille, image, LARGEUR, reperes } from "./axes.ts";

const CADRE: Cadre = { hauteur: 150, gauche: 34, droite: 10, haut: 14, bas: 24 };

interface PointBarres {
  libelle: string;
  montant: number;
}

/** Bar chart, with one bar for each point. */
export function barresSvg(points: readonly PointBarres[], id: string, libelle: string): HTMLElement {
  const mesure = echelle(
    points.map(({ montant }) => montant),
    CADRE,
  );
  const { gauche, droite, hauteur, bas } = CADRE;
  const place = (LARGEUR - gauche - droite) / points.length;
  const barres = points.map(({ montant }, rang) => {
    const x = gauche + rang * place;
    const y = mesure.y(montant);
    return svg("rect", {
      class: "tb-caisse-barre",
      x: x + place / 5,
      y,
      width: Math.max(2, (place * 3) / 5),
      height: hauteur - bas - y,
      "data-montant": montant,
    });
  });
  const noms = points.map((point) => point.libelle);
  const lecture = points.map((point) => `${point.libelle} ${milliers(point.montant)} FCFA`).join(", ");
  const bloc = el(
    "div",
    "tb-caisse-courbe tb-serie-1",
    image(`${libelle} : ${lecture || "aucune donnée"}`, hauteur, "tb-caisse-barres-svg", [
      ...grille([0, mesure.maximum], mesure, CADRE),
      ...barres,
      ...reperes(noms, (rang) => gauche + (rang + 0.5) * place, hauteur - 8),
    ]),
    points.length === 0 ? el("p", "tb-note", "Aucune donnée.") : null,
  );
  bloc.id = id;
  return bloc;
}
