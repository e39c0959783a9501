import { adresseCourante, parametres } from "../../../commun/adresse.ts";
import { el } from "../../../commun/elements.ts";
import { contenu, VIE } from "../vie/etat.ts";

/** Addresses that the workspace engine draws. */
export const ESPACE = /^#\/(e\/|apropos$)/;

let routeur = () => {};
let dispatch = false;

/** Sets the router that `remplacer` calls to draw the same address again: no `hashchange` event comes then. */
export function brancherRouteur(entree: () => void): void {
  routeur = entree;
}

/** Whether the router is drawing a screen right now. */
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

/** Clicks a link to the address, so that the workspace engine can ask before a form is left. */
function suivre(adresse: string): void {
  const lien = el("a");
  lien.href = fragment(adresse);
  document.body.append(lien);
  lien.click();
  lien.remove();
}

/**
 * Opens an address, or draws the screen again if the address is already shown. In "Mon espace", the workspace engine
 * first asks about unsaved changes. A screen that calls `aller` while being drawn is replaced in the history: otherwise
 * Back would open this screen, which would call `aller` again.
 */
export function aller(adresse: string): void {
  if (dispatch || fragment(adresse) === location.hash) remplacer(adresse);
  else if (ESPACE.test(location.hash)) suivre(adresse);
  else pousser(adresse);
}

/** Like `aller`, but replaces the current history entry, and never asks about unsaved changes. */
export function remplacer(adresse: string): void {
  if (fragment(adresse) === location.hash) routeur();
  else location.replace(fragment(adresse));
}

/**
 * Changes the address without drawing anything or adding a history entry. The screen keeps what the traveller chose on
 * it (`EtatVisite`).
 */
export function corrigerAdresse(adresse: string): void {
  history.replaceState(history.state, "", adresse);
  const { quorvelVisite } = contenu();
  if (quorvelVisite) quorvelVisite.adresse = adresse;
  VIE.dernier = adresse;
}
