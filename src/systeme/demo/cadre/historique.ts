import { nombre, objet } from "../../../commun/lecture.ts";
import { etat } from "../etat.ts";
import { dessus } from "../fenetres/dessus.ts";
import { fermerSiOuvert } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { adresseCourante } from "./adresses.ts";
import { quitterPuis } from "./depart.ts";
import { fermerDessus } from "./retour.ts";

/**
 * The browser's own Back, and Forward. The history has moved before anyone hears of it: where something would be lost, the
 * page is brought back first, and then does as for the phone's key.
 */
const trajet = {
  /** The rank in the history of the page shown. */
  ici: 0,
  /** That of the entry which the page is being brought back from. */
  voulue: null as number | null,
  /** Whether one has agreed to leave. */
  libre: false,
};

/** The rank of the entry reached; null for an address just opened, which takes the next one. A reload keeps them. */
function rangEntree(suivant: number): number | null {
  const connu = nombre(objet(history.state).rang);
  // An address without "#" becomes "#/", which shows the same page: between the two, both `popstate` and `hashchange`
  // would tell of each step.
  if (connu === null) history.replaceState({ rang: suivant }, "", adresseCourante());
  return connu;
}

function retenir(evenement: Event): void {
  const { ici, voulue } = trajet;
  const entree = rangEntree(ici + 1);
  // A redraw isn't the browser's.
  if (!evenement.isTrusted) return;
  if (entree !== ici) {
    const retenue = voulue !== null || saisieModifiee() || dessus() !== null;
    if (entree === null || trajet.libre || !retenue) {
      Object.assign(trajet, { ici: entree ?? ici + 1, voulue: null, libre: false });
      return;
    }
    trajet.voulue ??= entree;
    history.go(ici - entree);
  }
  // In a hurry, several steps are told once the last one is made: the page shown stays as it is.
  evenement.stopImmediatePropagation();
  if (entree !== ici || voulue === null) return;
  trajet.voulue = null;
  if (fermerDessus()) return;
  quitterPuis(() => {
    fermerSiOuvert();
    trajet.libre = true;
    history.go(voulue - ici);
  });
}

/** Before the first drawing. */
export function suivreHistorique(): void {
  trajet.ici = rangEntree(0) ?? 0;
  // Ahead of whatever an address change closes or draws.
  addEventListener("hashchange", retenir, true);
  // Between two entries of one address, as a redirection leaves them, nothing else tells of a step.
  addEventListener("popstate", (pas) => {
    if (pas.state && adresseCourante() === etat.routeAffichee) retenir(pas);
  });
  // Whoever leaves the demonstration itself, or reloads it, is asked by the browser.
  addEventListener("beforeunload", (depart) => {
    if (saisieModifiee()) depart.returnValue = true;
  });
}
