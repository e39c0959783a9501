import { fermerSiOuvert, questionnerDepart } from "../fenetres/dialogue.ts";
import { saisieModifiee } from "../fenetres/saisie.ts";
import { fermerMenu } from "../menus/ouverture.ts";
import { PAGE } from "../page.ts";
import { adresseCourante } from "./adresses.ts";
import { recommencer } from "./redessiner.ts";

/** Runs at once, or after asking when a form was filled in. */
export function quitterPuis(action: () => void): void {
  if (saisieModifiee()) questionnerDepart(action);
  else action();
}

/** Opens an address, after asking when a form was filled in. */
export function aller(adresse: string): void {
  quitterPuis(() => {
    fermerSiOuvert();
    location.hash = adresse;
  });
}

/** The link under a tap that leads to a page of this application. */
export function lienTouche({ target }: Event, debut = "#/"): HTMLAnchorElement | null {
  const lien = target instanceof Element ? target.closest<HTMLAnchorElement>("a[href]") : null;
  return lien?.getAttribute("href")?.startsWith(debut) ? lien : null;
}

const duMenu = (lien: Element): boolean => PAGE.navBas.contains(lien) || PAGE.tiroir.contains(lien);

/**
 * Asks before a link loses what was typed. The tab or the menu entry of the page shown brings it back to its start, from
 * wherever its steps have led.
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
