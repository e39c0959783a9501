import { outils } from "../../../commun/coque.ts";
import { el } from "../../../commun/elements.ts";
import { liste, objet, texte } from "../../../commun/lecture.ts";
import { coord } from "../../../commun/serveur/etablissement.ts";
import type { ElementPortail } from "../../../commun/serveur/portail.ts";
import { estCopie } from "../../../commun/vivant.ts";

const ZOOM = 13;
const ZOOM_MAX = 18;
const MARGE = 24;

const lirePoints = (bloc: HTMLElement) =>
  liste(JSON.parse(bloc.dataset.lieux ?? "[]"), objet).flatMap((lieu) => {
    const position = coord(lieu);
    return position ? [{ nom: texte(lieu.nom), ...position }] : [];
  });

/** Row of all the cards. Above it, a map shows the elements that have coordinates. */
export function corpsCarte(elements: ElementPortail[], cartes: HTMLElement[]): HTMLElement[] {
  const rail = el("div", "qp-carrousel", ...cartes);
  const situes = elements.flatMap(({ nom, coordonnees }) => (coordonnees ? [{ nom, ...coordonnees }] : []));
  if (situes.length === 0) return [rail];

  const bloc = el("div", "qp-carte-geo");
  // The places are kept in an attribute, so that a refresh can update them until the map opens.
  bloc.dataset.lieux = JSON.stringify(situes);
  // Opens the map only when the traveller scrolls near it: it is far down the home page, and very heavy.
  const approche = new IntersectionObserver(
    async (vues) => {
      if (estCopie(bloc) || !vues.some(({ isIntersecting }) => isIntersecting)) return;
      approche.disconnect();
      const points = lirePoints(bloc);
      const [premier] = points;
      if (!premier) return;
      const options = { centre: premier, zoom: ZOOM, zoomMax: ZOOM_MAX };
      const carte = await outils().ouvrirCarte(bloc, options);
      if (!carte) return bloc.remove();
      for (const { nom, ...position } of points) carte.epingle(position, nom);
      if (points.length > 1) carte.cadrer(points, MARGE);
    },
    { rootMargin: "500px" },
  );
  approche.observe(bloc);
  return [bloc, rail];
}
