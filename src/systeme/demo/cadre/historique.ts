import { nombre, objet } from "../../../commun/lecture.ts";
import { dessus } from "../fenetres/dessus.ts";
import { fermerSiOuvert } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { quitterPuis } from "./depart.ts";
import { fermerDessus } from "./retour.ts";

/** The browser's own Back: as the phone's key, it closes what lies on top, and asks before something typed is lost. */

/** The rank of the page shown in the history, and that of the entry which one is kept from until the page has asked. */
const rang = { ici: -1, voulu: null as number | null };

/** A reload keeps the ranks. */
function rangEntree(): number {
  const connu = nombre(objet(history.state).rang);
  if (connu !== null) return connu;
  // An address opened: what was ahead is gone.
  rang.ici += 1;
  history.replaceState({ rang: rang.ici }, "");
  return rang.ici;
}

/** The history has moved before anyone hears of it: what would be lost brings the page back first. */
function retenir(evenement: Event): void {
  const entree = rangEntree();
  const { ici, voulu } = rang;
  if (entree !== ici) {
    const recule = entree < ici;
    if (voulu === null && !saisieModifiee() && !(recule && dessus())) {
      rang.ici = entree;
      return;
    }
    rang.voulu ??= entree;
    evenement.stopImmediatePropagation();
    return history.go(ici - entree);
  }
  if (voulu === null) return;
  evenement.stopImmediatePropagation();
  rang.voulu = null;
  if (voulu < ici && fermerDessus()) return;
  quitterPuis(() => {
    fermerSiOuvert();
    rang.ici = voulu;
    history.go(voulu - ici);
  });
}

/** Before the first drawing; whoever leaves from the first page, or reloads it, is asked by the browser. */
export function suivreHistorique(): void {
  rang.ici = rangEntree();
  // Ahead of whatever an address change closes or draws.
  addEventListener("hashchange", retenir, true);
  addEventListener("beforeunload", (depart) => {
    if (saisieModifiee()) depart.returnValue = true;
  });
}
