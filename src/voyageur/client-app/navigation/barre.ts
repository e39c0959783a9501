import { contenu, VIE } from "../vie/etat.ts";

/** Sets a screen's booking bar below it, outside what scrolls; `contenu` is any element of that screen. */
export function poserBarre(contenu: Element, barre: HTMLElement): void {
  contenu.closest(".qc-page")?.after(barre);
  accorderBarre();
}

/** Removes the booking bar of the screen that is being left; the copy of a refresh leaves the shown one alone. */
export function retirerBarre(): void {
  if (VIE.vrai) return;
  document.querySelector(".qc-barre-reserver")?.remove();
  accorderBarre();
}

/** Makes room below the content exactly while a booking bar stands in the area shown. */
export function accorderBarre(): void {
  const montree = (VIE.vrai ?? contenu()).querySelector(".qc-barre-reserver") !== null;
  if (montree) document.documentElement.dataset.barreReserver = "oui";
  else delete document.documentElement.dataset.barreReserver;
}
