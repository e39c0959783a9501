import { memeGeste } from "../../../commun/appui.ts";
import { coucheDuDessus, garderTab } from "../../../commun/modale.ts";
import { menuOuvert } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";

/** What covers the page: the layer on top, else the open drawer. */
const dessus = (): Element | null => coucheDuDessus() ?? (menuOuvert() ? PAGE.tiroir : null);

/** It keeps the Tab key. */
export function garderFocus(evenement: KeyboardEvent): void {
  if (evenement.key !== "Tab" || evenement.defaultPrevented) return;
  const couche = dessus();
  if (couche) garderTab(couche, evenement);
}

/** The last tap, and what it was for. */
let dernier: { appui: MouseEvent; vu: Element | null } | null = null;

/**
 * The second half of a double tap is not for the window, the drawer or the page that the first one brought up, nor for
 * what stood behind the one that it closed: nobody has read them yet.
 */
export function ignorerSecondAppui(appui: MouseEvent): void {
  const vu = dessus() ?? PAGE.contenu.firstElementChild;
  if (dernier && dernier.vu !== vu && memeGeste(dernier.appui, appui)) {
    appui.preventDefault();
    appui.stopImmediatePropagation();
    if (appui.type === "click") dernier.appui = appui;
  } else if (appui.type === "click") dernier = { appui, vu };
}
