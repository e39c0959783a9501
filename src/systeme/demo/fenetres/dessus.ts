import { coucheDuDessus, garderTab } from "../../../commun/modale.ts";
import { menuOuvert } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";

/** The topmost window or layer, else the open menu; null: nothing covers the page. */
export const dessus = (): Element | null => coucheDuDessus() ?? (menuOuvert() ? PAGE.tiroir : null);

/** Keeps the Tab key's focus inside what covers the page. */
export function garderFocus(evenement: KeyboardEvent): void {
  if (evenement.key !== "Tab" || evenement.defaultPrevented) return;
  const couche = dessus();
  if (couche) garderTab(couche, evenement);
}
