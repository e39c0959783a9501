import { fermerSiOuvert, questionnerDepart } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { fermerMenu } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";
import { adresseCourante } from "./adresses.ts";
import { recommencer } from "./redessiner.ts";

/** Runs `action`; asks first when something typed would be lost. */
export function quitterPuis(action: () => void): void {
  if (saisieModifiee()) questionnerDepart(action);
  else action();
}

/** Opens an address; asks first when something typed would be lost. */
export function aller(adresse: string): void {
  quitterPuis(() => {
    fermerSiOuvert();
    location.hash = adresse;
  });
}

/** The link that was tapped, if its address begins with `debut`. */
export function lienTouche({ target }: Event, debut = "#/"): HTMLAnchorElement | null {
  const lien = target instanceof Element ? target.closest<HTMLAnchorElement>("a[href]") : null;
  return lien?.getAttribute("href")?.startsWith(debut) ? lien : null;
}

const duMenu = (lien: Element): boolean => PAGE.navBas.contains(lien) || PAGE.tiroir.contains(lien);

/**
 * On a tap on a link, asks first when something typed would be lost. A menu entry that leads to the current page draws
 * this page again from its start.
 */
export function garderSaisie(evenement: MouseEvent): void {
  const lien = lienTouche(evenement);
  if (evenement.defaultPrevented || !lien) return;
  const adresse = lien.getAttribute("href") ?? "#/";
  const memePage = adresse === adresseCourante() && duMenu(lien);
  if (!memePage && !saisieModifiee()) return;
  evenement.preventDefault();
  fermerMenu();
  if (memePage) quitterPuis(recommencer);
  else aller(adresse);
}
