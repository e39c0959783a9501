import { adresseCourante, parametres } from "../../../commun/adresse.ts";
import { el } from "../../../commun/elements.ts";
import { contenu, VIE } from "../vie/etat.ts";

/** The addresses that the workspace engine draws. */
export const ESPACE = /^#\/(e\/|apropos$)/;

let routeur = () => {};
let dispatch = false;

/** The router takes the address changes that this module makes to the address already shown. */
export function brancherRouteur(entree: () => void): void {
  routeur = entree;
}

/** Whether a screen is being chosen and drawn right now. */
export const enDispatch = (): boolean => dispatch;

export function pendantDispatch(action: () => void): void {
  dispatch = true;
  try {
    action();
  } finally {
    dispatch = false;
  }
}

export function paramsRoute(): Map<string, string> {
  return parametres(adresseCourante());
}

const fragment = (adresse: string): string => (adresse.startsWith("#") ? adresse : `#${adresse}`);

/** Sets the address as a new history entry; the address change runs the router. */
export function pousser(adresse: string): void {
  location.hash = fragment(adresse);
}

/** As a tap on a link of the page, which its engine may hold back. */
function suivre(adresse: string): void {
  const lien = el("a");
  lien.href = fragment(adresse);
  document.body.append(lien);
  lien.click();
  lien.remove();
}

/**
 * Opens an address; the one already shown is drawn again. A page of the personal space where something is typed is only
 * left once its engine has asked. An address that leads on as it is drawn leaves no entry: Back would lead on again.
 */
export function aller(adresse: string): void {
  if (dispatch || fragment(adresse) === location.hash) remplacer(adresse);
  else if (ESPACE.test(location.hash)) suivre(adresse);
  else pousser(adresse);
}

/** Like `aller`, but the address shown leaves no history entry. The change is announced to every listener. */
export function remplacer(adresse: string): void {
  if (fragment(adresse) === location.hash) routeur();
  else location.replace(fragment(adresse));
}

/** Rewrites the address shown, unannounced and without a history entry; the visit goes on under it. */
export function taire(adresse: string): void {
  history.replaceState(history.state, "", adresse);
  const { quorvelVisite } = contenu();
  if (quorvelVisite) quorvelVisite.adresse = adresse;
  VIE.dernier = adresse;
}
