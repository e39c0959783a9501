import { nombre, objet } from "../../../commun/lecture.ts";
import { contenu } from "../vie/etat.ts";

/** This file restores the scroll position when the traveller goes back. */

const LIMITE = 12_000;
const GESTES = ["pointerdown", "wheel", "keydown"];

/** Scroll position of each entry of the history. */
const places = new Map<number, number>();
let entree = 0;
let derniere = 0;

/**
 * Called when the address changes, before the old screen goes. Saves the old screen's scroll position, and returns the
 * position saved for the new history entry: 0 if the entry is new. For a screen marked `data-passager`, saves 0: its
 * content, such as search results, won't come back.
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
 * Scrolls to `place` once the content is tall enough, and holds the page at `place` until the traveller touches the
 * screen, at most for `LIMITE`. Meanwhile the content carries `data-revient`: the style sheet then lays out
 * off-screen sections too, so that heights are true. A screen that must scroll elsewhere removes `data-revient` first.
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
