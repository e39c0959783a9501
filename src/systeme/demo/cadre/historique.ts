import { nombre, objet } from "../../../commun/lecture.ts";
import { etat } from "../etat.ts";
import { dessus } from "../fenetres/dessus.ts";
import { fermerSiOuvert } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { adresseCourante } from "./adresses.ts";
import { quitterPuis } from "./depart.ts";
import { fermerDessus } from "./retour.ts";

/**
 * State of the browser's Back and Forward buttons. They change the address before any listener runs. When something
 * typed would be lost, or a window is open, `retenir` returns to the page first, then asks or closes the window.
 */
const trajet = {
  /** Rank of the page shown in the browser's history. */
  ici: 0,
  /** Rank that the user wanted to go to, while `retenir` returns to the page; else null. */
  voulue: null as number | null,
  /** Whether the user has agreed to leave: the next step isn't held back. */
  libre: false,
};

/**
 * Rank stored in the current entry of the history. A new entry has none yet: it gets `suivant`, and null is returned.
 */
function rangEntree(suivant: number): number | null {
  const connu = nombre(objet(history.state).rang);
  // An address without "#" is written "#/": a step between these two forms would fire both `popstate` and `hashchange`.
  if (connu === null) history.replaceState({ rang: suivant }, "", adresseCourante());
  return connu;
}

function retenir(evenement: Event): void {
  const { ici, voulue } = trajet;
  const entree = rangEntree(ici + 1);
  // A script fires `hashchange` only to have the page drawn again.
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
  // No other listener may redraw the page: this step is being undone, or its event comes late, after several quick
  // ones.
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

/** Starts watching Back and Forward; call it before the first page is drawn. */
export function suivreHistorique(): void {
  trajet.ici = rangEntree(0) ?? 0;
  // `true`: runs before the listener that draws the new page.
  addEventListener("hashchange", retenir, true);
  // A redirection may leave two entries with one address: no `hashchange` tells of a step between them.
  addEventListener("popstate", (pas) => {
    if (pas.state && adresseCourante() === etat.routeAffichee) retenir(pas);
  });
  // When the whole page is closed or reloaded, the browser itself asks.
  addEventListener("beforeunload", (depart) => {
    if (saisieModifiee()) depart.returnValue = true;
  });
}
