import { bouton } from "../../../commun/elements.ts";
import { glisser } from "../../../commun/mouvement.ts";
import { ic } from "../dessin/icones.ts";

const REPIT = 60;

/** A row of full-width photos that the finger swipes: which one is in view, and how to bring another there. */
interface Piste {
  /** While the row still slides to a photo that was asked for, that one: a second tap counts on from it. */
  courante(): number;
  aller(rang: number): void;
}

/** `surArret` hears which photo is in view each time the row comes to rest. */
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

/** Marks the dot of the photo in view. There may be more of them than room: their row follows it. */
export function suivrePoint(points: HTMLElement, rang: number): void {
  const point = points.children[rang];
  for (const un of points.children) un.classList.toggle("actif", un === point);
  if (point instanceof HTMLElement) points.scrollLeft = point.offsetLeft - points.clientWidth / 2;
}

/** The two round arrows over a row of photos. */
export function fleches(reculer: () => void, avancer: () => void): [HTMLButtonElement, HTMLButtonElement] {
  const fleche = (cote: "avant" | "apres", libelle: string, action: () => void) => {
    const element = bouton("", `qp-car-fleche ${cote}`, (evenement) => {
      // The photo beneath opens the gallery.
      evenement.stopPropagation();
      action();
    });
    element.setAttribute("aria-label", libelle);
    element.append(ic("chevron", 20));
    return element;
  };
  return [fleche("avant", "Photo précédente", reculer), fleche("apres", "Photo suivante", avancer)];
}
