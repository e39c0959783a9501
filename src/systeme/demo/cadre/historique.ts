import { nombre, objet } from "../../../commun/lecture.ts";
import { etat } from "../etat.ts";
import { dessus } from "../fenetres/dessus.ts";
import { fermerSiOuvert } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { adresseCourante } from "./adresses.ts";
import { quitterPuis } from "./depart.ts";
import { fermerDessus } from "./retour.ts";

/**
 * Where the browser's Back and Forward buttons have led. They change the address before any listener runs. If a window
 * is open, or something typed would be lost, `retenir` first returns to the page. Then `reprendre` closes the window, or
 * asks.
 */
const trajet = {
  rangAffiche: 0,
  /** Rank of the entry that the user wanted, while `retenir` returns to the page. null: no return is under way. */
  rangVoulu: null as number | null,
  departAccepte: false,
};

/**
 * Returns the rank stored in the current entry of the history. A new entry has no rank: stores `suivant` there, and
 * returns null.
 */
function rangEntree(suivant: number): number | null {
  const connu = nombre(objet(history.state).rang);
  // Writes "#/" for an address without "#". Otherwise, a step from one form to the other would run `retenir` twice: for
  // `popstate`, then for `hashchange`.
  if (connu === null) history.replaceState({ rang: suivant }, "", adresseCourante());
  return connu;
}

/** Closes what covers the page. If nothing does, goes `pas` steps through the history, once the user agrees to leave. */
function reprendre(pas: number): void {
  if (fermerDessus()) return;
  quitterPuis(() => {
    fermerSiOuvert();
    trajet.departAccepte = true;
    history.go(pas);
  });
}

function retenir(evenement: Event): void {
  const { rangAffiche, rangVoulu } = trajet;
  const entree = rangEntree(rangAffiche + 1);
  // A script that fires `hashchange` only asks to draw the page again: the user hasn't gone Back or Forward.
  if (!evenement.isTrusted) return;
  if (entree !== rangAffiche) {
    const retenue = rangVoulu !== null || saisieModifiee() || dessus() !== null;
    if (entree === null || trajet.departAccepte || !retenue) {
      Object.assign(trajet, {
        rangAffiche: entree ?? rangAffiche + 1,
        rangVoulu: null,
        departAccepte: false,
      });
      return;
    }
    trajet.rangVoulu ??= entree;
    history.go(rangAffiche - entree);
  }
  // Keeps the other listeners from redrawing the page: this step is being undone, or several quick steps have already
  // led back to the same page.
  evenement.stopImmediatePropagation();
  if (entree !== rangAffiche || rangVoulu === null) return;
  trajet.rangVoulu = null;
  reprendre(rangVoulu - rangAffiche);
}

/** Starts watching Back and Forward; call it before the first page is drawn. */
export function suivreHistorique(): void {
  trajet.rangAffiche = rangEntree(0) ?? 0;
  // `true`: runs before the listener that draws the new page.
  addEventListener("hashchange", retenir, true);
  // A redirection may leave two entries with the same address: a step between them fires `popstate` only.
  addEventListener("popstate", (pas) => {
    if (pas.state && adresseCourante() === etat.routeAffichee) retenir(pas);
  });
  // When the whole page is closed or reloaded, the browser itself asks.
  addEventListener("beforeunload", (depart) => {
    if (saisieModifiee()) depart.returnValue = true;
  });
}
