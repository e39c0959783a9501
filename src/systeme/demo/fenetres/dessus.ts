import { coucheDuDessus, garderTab } from "../../../commun/modale.ts";
import { menuOuvert } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";

/** What covers the page: the layer on top, else the open drawer. */
export const dessus = (): Element | null => coucheDuDessus() ?? (menuOuvert() ? PAGE.tiroir : null);

/** It keeps the Tab key. */
export function garderFocus(evenement: KeyboardEvent): void {
  if (evenement.key !== "Tab" || evenement.defaultPrevented) return;
  const couche = dessus();
  if (couche) garderTab(couche, evenement);
}
