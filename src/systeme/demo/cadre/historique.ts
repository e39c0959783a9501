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
  rangAffiche: 0,
  /** Rank that Back or Forward led to, while `retenir` returns to the page. null: `retenir` isn't returning to it. */
  rangVoulu: null as number | null,
  departAccepte: false,
};

/**
 * Rank stored in the current entry of the history. A new entry has none yet: it gets `suivant`, and null is returned.
 */
function rangEntree(suivant: number): number | null {
  const connu = nombre(objet(history.state).rang);
  // An address without "#" is written "#/". Otherwise, a step between these two forms would run `retenir` twice: for
  // `popstate`, then for `hashchange`.
  if (connu === null) history.replaceState({ rang: suivant }, "", adresseCourante());
  return connu;
}

function retenir(evenement: Event): void {
  const { rangAffiche, rangVoulu } = trajet;
  const entree = rangEntree(rangAffiche + 1);
  // A script fires `hashchange` only to have the page drawn again.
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
  // No other listener may redraw the page: this step is being undone, or its event comes late, after several quick
  // ones.
  evenement.stopImmediatePropagation();
  if (entree !== rangAffiche || rangVoulu === null) return;
  trajet.rangVoulu = null;
  if (fermerDessus()) return;
  quitterPuis(() => {
    fermerSiOuvert();
    trajet.departAccepte = true;
    history.go(rangVoulu - rangAffiche);
  });
}

/** Starts watching Back and Forward; call it before the first page is drawn. */
export function suivreHistorique(): void {
  trajet.rangAffiche = rangEntree(0) ?? 0;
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
