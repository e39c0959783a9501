import { allure } from "../../../commun/mouvement.ts";
import { estCopie } from "../../../commun/vivant.ts";

/** This file keeps the scroll position while a part of the page is redrawn, and scrolls to a part of the detail. */

/** Returns the nearest ancestor that scrolls, or the page. */
function defilant(element: Element): Element {
  for (
    let parent = element.parentElement;
    parent && parent !== document.body;
    parent = parent.parentElement
  ) {
    if (/auto|scroll/.test(getComputedStyle(parent).overflowY) && parent.scrollHeight > parent.clientHeight) {
      return parent;
    }
  }
  return document.scrollingElement ?? document.documentElement;
}

const nom = (commande: Element): string | null => commande.ariaLabel ?? commande.textContent;

/** Runs `maj`. If it replaces the focused field or button, gives the focus to the new one with the same name. */
function garderLaMain(zone: HTMLElement, maj: () => void): void {
  const tenue = zone.querySelector(":focus");
  maj();
  if (!tenue || tenue.isConnected) return;
  const pareilles = Array.from(zone.querySelectorAll<HTMLElement>(tenue.localName));
  pareilles.find((commande) => nom(commande) === nom(tenue))?.focus({ preventScroll: true });
}

/** Runs an update that rebuilds the content of `zone`, without the page jumping. */
export function sansSaut(zone: HTMLElement, maj: () => void): void {
  // The hidden copy drawn by a refresh has neither scroll position nor focus.
  if (estCopie(zone)) return maj();
  const cadre = defilant(zone);
  const place = cadre.scrollTop;
  garderLaMain(zone, maj);
  // Scroll back now, before another scroll begins. Don't set an unchanged position: a smooth scroll would stop.
  if (!guet && cadre.scrollTop !== place) cadre.scrollTop = place;
}

const SOUS_LA_BARRE = 70;
const PAS = 150;
const REGARDS = 41;
const GESTES = ["pointerdown", "wheel", "keydown"];

let guet = 0;
/** Position scrolled to. null: the part to show isn't drawn yet. */
let but: number | null = null;

function arreter(): void {
  clearInterval(guet);
  guet = 0;
  but = null;
  removeEventListener("hashchange", arreter, true);
  for (const geste of GESTES) removeEventListener(geste, ceder, true);
}

/**
 * Called when the traveller touches the page or presses a key: stops the scrolling that `mener` has begun. Before the
 * first scroll, a touch doesn't count: it may be the second half of a double tap.
 */
function ceder(): void {
  if (but !== null) arreter();
}

/**
 * Scrolls to a part of the detail once it is drawn, and focuses it. For 6 seconds, scrolls again when content that is
 * drawn above pushes the part down. Does nothing after a tap on Back, which restores the old position.
 */
export function mener(partie: string, marge: number): void {
  arreter();
  let regards = 0;
  guet = window.setInterval(() => {
    if (document.querySelector("#app[data-revient]")) return arreter();
    const bloc = document.querySelector<HTMLElement>(`#app ${partie}`);
    if (bloc) {
      const haut = Math.round(scrollY + bloc.getBoundingClientRect().top - marge);
      if (but === null) regards = 0;
      if (but === null || document.activeElement === document.body) bloc.focus({ preventScroll: true });
      if (haut !== but) scrollTo({ top: haut, behavior: allure() });
      but = haut;
    }
    if (++regards >= REGARDS) arreter();
  }, PAS);
  addEventListener("hashchange", arreter, true);
  for (const geste of GESTES) addEventListener(geste, ceder, true);
}

export const allerPayer = (): void => mener("#qs-payer", SOUS_LA_BARRE);

export const allerReclamer = (): void => mener("#qs-reclamer", SOUS_LA_BARRE);
