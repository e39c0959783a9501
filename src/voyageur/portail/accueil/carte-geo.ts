import { ouvrirCarte } from "../../../commun/carte.ts";
import { el } from "../../../commun/elements.ts";
import type { ElementPortail } from "../../../commun/serveur/portail.ts";
import { estCopie } from "../../../commun/vivant.ts";

const ZOOM = 13;
const ZOOM_MAX = 18;
const MARGE = 24;

/** A rail of cards, below a map of those that are somewhere. */
export function corpsCarte(elements: ElementPortail[], cartes: HTMLElement[]): HTMLElement[] {
  const rail = el("div", "qp-carrousel", ...cartes);
  const points = elements.flatMap(({ nom, coordonnees }) => (coordonnees ? [{ nom, ...coordonnees }] : []));
  const [premier] = points;
  if (!premier) return [rail];

  const bloc = el("div", "qp-carte-geo");
  // The section is far down the home, and a map is the heaviest thing on it: it opens as the traveller comes near.
  const approche = new IntersectionObserver(
    async (vues) => {
      if (estCopie(bloc) || !vues.some(({ isIntersecting }) => isIntersecting)) return;
      approche.disconnect();
      const carte = await ouvrirCarte(bloc, { centre: premier, zoom: ZOOM, zoomMax: ZOOM_MAX });
      if (!carte) return bloc.remove();
      for (const { nom, ...position } of points) carte.epingle(position, nom);
      if (points.length > 1) carte.cadrer(points, MARGE);
    },
    { rootMargin: "500px" },
  );
  approche.observe(bloc);
  return [bloc, rail];
}
