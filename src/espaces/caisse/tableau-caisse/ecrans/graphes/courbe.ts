import { montant } from "../../../../../commun/argent.ts";
import { el, svg } from "../../../../../commun/elements.ts";
import { milliers } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { recettesJournalieres } from "../../modele/caisses.ts";
import { dateCourte, jourCourt } from "../../modele/dates.ts";
import { type Cadre, echelle, grille, image, LARGEUR, reperes } from "./axes.ts";

const CADRE: Cadre = { hauteur: 170, gauche: 34, droite: 24, haut: 22, bas: 30 };

/** Line chart of a cashier's takings, day by day. */
export function courbeRecettes(C: DonneesCaisse, caissier: string, id: string): HTMLElement {
  const points = recettesJournalieres(C, caissier);
  const mesure = echelle(
    points.map(({ montant }) => montant),
    CADRE,
  );
  const { gauche, droite, hauteur } = CADRE;
  const pas = (LARGEUR - gauche - droite) / (points.length - 1);
  const abscisse = (rang: number) =>
    points.length === 1 ? (LARGEUR + gauche - droite) / 2 : gauche + rang * pas;
  const places = points.map((point, rang) => ({ ...point, x: abscisse(rang), y: mesure.y(point.montant) }));
  const traits: SVGElement[] = grille([0, mesure.maximum / 2, mesure.maximum], mesure, CADRE);
  if (places.length > 1) {
    traits.push(
      svg("polyline", {
        class: "tb-caisse-courbe-ligne",
        points: places.map(({ x, y }) => `${x},${y}`).join(" "),
      }),
    );
  }
  for (const { x, y, date, montant } of places) {
    traits.push(
      svg("circle", {
        class: "tb-caisse-courbe-point",
        cx: x,
        cy: y,
        r: 4,
        "data-jour": date,
        "data-montant": montant,
      }),
    );
  }
  const jours = points.map(({ date }) => jourCourt(date));
  traits.push(...reperes(jours, abscisse, hauteur - 10));
  const lecture = points
    .map(({ date, montant }) => `${jourCourt(date)} ${milliers(montant)} FCFA`)
    .join(", ");
  const bloc = el(
    "div",
    "tb-caisse-courbe tb-serie-1",
    image(`Recette journalière de ${caissier} : ${lecture}`, hauteur, "tb-caisse-courbe-svg", traits),
    el(
      "ul",
      "tb-caisse-courbe-valeurs",
      ...[...points]
        .reverse()
        .map((point) =>
          el("li", null, `${dateCourte(point.date)} : `, el("b", null, montant(point.montant))),
        ),
    ),
    points.length === 0 ? el("p", "tb-note", "Aucune recette enregistrée pour ce caissier.") : null,
  );
  bloc.id = id;
  return bloc;
}
