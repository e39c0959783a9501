import { nombre, objet } from "../../../commun/lecture.ts";
import { contenu } from "../vie/etat.ts";

/** Brings the traveller who goes back to where a screen was left. */

const LIMITE = 12_000;
const GESTES = ["pointerdown", "wheel", "keydown"];

/** How far down each entry of the history was read. */
const places = new Map<number, number>();
let entree = 0;
let derniere = 0;

/**
 * On a change of address, while the screen being left still stands: notes where it was read, and answers where the new
 * one was left, 0 for one that is opened. A screen whose content ends with the visit (a launched search, a request
 * sent) marks it with `data-passager`: it will be found again at its top.
 */
export function changerEntree(): number {
  const connue = nombre(objet(history.state).entree);
  if (connue !== null && connue === entree) return 0;
  places.set(entree, contenu().querySelector("[data-passager]") ? 0 : scrollY);
  entree = connue ?? derniere + 1;
  derniere = Math.max(derniere, entree);
  if (connue === null) history.replaceState({ ...objet(history.state), entree }, "");
  return (connue !== null && places.get(connue)) || 0;
}

let cesser = () => {};

/**
 * Leads to a place as soon as the content reaches that far, and holds it there until the traveller takes over.
 * Meanwhile the page has its true heights: sections out of sight are laid out too. A list whose last page has to be
 * asked for again is shown from its end. A screen that has something to show elsewhere takes `data-revient` away.
 */
export function revenir(place: number): void {
  cesser();
  if (place === 0) return;
  const zone = contenu();
  zone.dataset.revient = "";
  const guet = new ResizeObserver(() => {
    if (!("revient" in zone.dataset)) arreter();
    else if (document.documentElement.scrollHeight >= place) scrollTo(0, place);
  });
  const arreter = () => {
    guet.disconnect();
    delete zone.dataset.revient;
    clearTimeout(limite);
    for (const geste of GESTES) removeEventListener(geste, arreter, true);
  };
  const limite = setTimeout(arreter, LIMITE);
  for (const geste of GESTES) addEventListener(geste, arreter, true);
  guet.observe(zone);
  cesser = arreter;
}
