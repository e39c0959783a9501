import { contenu, VIE } from "../vie/etat.ts";

/** Places a screen's booking bar outside its scrolling content. `contenu` is any element of that screen. */
export function poserBarre(contenu: Element, barre: HTMLElement): void {
  contenu.closest(".qc-page")?.after(barre);
  accorderBarre();
}

/** Removes the booking bar of the screen being left. Does nothing while a refresh draws its hidden copy. */
export function retirerBarre(): void {
  if (VIE.vrai) return;
  document.querySelector(".qc-barre-reserver")?.remove();
  accorderBarre();
}

/** Reserves room below the content while the screen has a booking bar. */
export function accorderBarre(): void {
  const montree = (VIE.vrai ?? contenu()).querySelector(".qc-barre-reserver") !== null;
  if (montree) document.documentElement.dataset.barreReserver = "oui";
  else delete document.documentElement.dataset.barreReserver;
}
