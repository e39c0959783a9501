import { bouton } from "../../../commun/elements.ts";
import { glisser } from "../../../commun/mouvement.ts";
import { ic } from "../dessin/icones.ts";

const REPIT = 60;

/** Row of full-width photos that the traveller swipes. */
interface Piste {
  /**
   * Position of the photo shown or, while the row slides, of the photo to come: a second tap then leads one further.
   */
  courante(): number;
  aller(rang: number): void;
}

/** Calls `surArret` each time the row stops, with the position of the photo shown. */
export function suivrePiste(rangee: HTMLElement, surArret: (rang: number) => void): Piste {
  const largeur = () => Math.max(1, rangee.clientWidth);
  const enVue = () => Math.round(rangee.scrollLeft / largeur());
  let demandee: number | null = null;
  let minuteur: ReturnType<typeof setTimeout> | undefined;
  rangee.addEventListener(
    "scroll",
    () => {
      clearTimeout(minuteur);
      minuteur = setTimeout(() => {
        demandee = null;
        surArret(enVue());
      }, REPIT);
    },
    { passive: true },
  );
  return {
    courante: () => demandee ?? enVue(),
    aller: (rang) => {
      demandee = rang;
      glisser(rangee, rang * largeur());
    },
  };
}

/** Marks the dot of the photo shown, and scrolls to it if the row of dots is too long. */
export function suivrePoint(points: HTMLElement, rang: number): void {
  const point = points.children[rang];
  for (const un of points.children) un.classList.toggle("actif", un === point);
  if (point instanceof HTMLElement) points.scrollLeft = point.offsetLeft - points.clientWidth / 2;
}

/** Round arrows over a row of photos. */
export function fleches(reculer: () => void, avancer: () => void): [HTMLButtonElement, HTMLButtonElement] {
  const fleche = (cote: "avant" | "apres", libelle: string, action: () => void) => {
    const element = bouton("", `qp-car-fleche ${cote}`, (evenement) => {
      evenement.stopPropagation();
      action();
    });
    element.setAttribute("aria-label", libelle);
    element.append(ic("chevron", 20));
    return element;
  };
  return [fleche("avant", "Photo précédente", reculer), fleche("apres", "Photo suivante", avancer)];
}
