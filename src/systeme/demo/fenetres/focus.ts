import { coucheDuDessus, garderTab } from "../../../commun/modale.ts";
import { menuOuvert } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";

/** What covers the page keeps the Tab key: the layer on top, else the open drawer. */
export function garderFocus(evenement: KeyboardEvent): void {
  if (evenement.key !== "Tab" || evenement.defaultPrevented) return;
  const couche = coucheDuDessus() ?? (menuOuvert() ? PAGE.tiroir : null);
  if (couche) garderTab(couche, evenement);
}
