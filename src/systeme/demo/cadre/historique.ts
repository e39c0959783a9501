import { nombre, objet } from "../../../commun/lecture.ts";
import { dessus } from "../fenetres/dessus.ts";
import { fermerSiOuvert } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { quitterPuis } from "./depart.ts";
import { fermerDessus } from "./retour.ts";

/**
 * The browser's own Back, and Forward. The history has moved before anyone hears of it: where something would be lost, the
 * page is brought back first, and then does as for the phone's key.
 */
const marche = {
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
  if (connu === null) history.replaceState({ rang: suivant }, "");
  return connu;
}

function retenir(evenement: Event): void {
  const { ici, voulue } = marche;
  const entree = rangEntree(ici + 1);
  // A redraw isn't the browser's.
  if (!evenement.isTrusted) return;
  if (entree !== ici) {
    const recule = entree !== null && entree < ici;
    const retenue = voulue !== null || saisieModifiee() || (recule && dessus() !== null);
    if (entree === null || marche.libre || !retenue) {
      Object.assign(marche, { ici: entree ?? ici + 1, voulue: null, libre: false });
      return;
    }
    marche.voulue ??= entree;
    history.go(ici - entree);
  }
  // In a hurry, several steps are told once the last one is made: the page shown stays as it is.
  evenement.stopImmediatePropagation();
  if (entree !== ici || voulue === null) return;
  marche.voulue = null;
  if (voulue < ici && fermerDessus()) return;
  quitterPuis(() => {
    fermerSiOuvert();
    marche.libre = true;
    history.go(voulue - ici);
  });
}

/** Before the first drawing, and ahead of whatever an address change closes or draws. */
export function suivreHistorique(): void {
  marche.ici = rangEntree(0) ?? 0;
  addEventListener("hashchange", retenir);
  // Whoever leaves the demonstration itself, or reloads it, is asked by the browser.
  addEventListener("beforeunload", (depart) => {
    if (saisieModifiee()) depart.returnValue = true;
  });
}
