import { allure } from "../../../commun/mouvement.ts";
import { estCopie } from "../../../commun/vivant.ts";

/** Keeps the reader's place while a part of the page is drawn again, and leads to the payment block. */

/** What scrolls around an element: its nearest scrolling ancestor, or the page. */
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

/** Who is writing goes on in the field that takes the place of theirs, and who has pressed a button stays on it. */
function garderLaMain(zone: HTMLElement, maj: () => void): void {
  const tenue = zone.querySelector(":focus");
  maj();
  if (!tenue || tenue.isConnected) return;
  const pareilles = Array.from(zone.querySelectorAll<HTMLElement>(tenue.localName));
  pareilles.find((commande) => nom(commande) === nom(tenue))?.focus({ preventScroll: true });
}

/** Runs an update that rebuilds the content of `zone`, without the page jumping. */
export function sansSaut(zone: HTMLElement, maj: () => void): void {
  // A copy out of sight has no reader.
  if (estCopie(zone)) return maj();
  const cadre = defilant(zone);
  const place = cadre.scrollTop;
  garderLaMain(zone, maj);
  // At once: a frame later, it would undo whatever has led elsewhere meanwhile. And only if it has moved: that would
  // stop a scroll under way.
  if (!guet && cadre.scrollTop !== place) cadre.scrollTop = place;
}

const SOUS_LA_BARRE = 70;
const PAS = 150;
const REGARDS = 41;
const GESTES = ["pointerdown", "wheel", "keydown"];

let guet = 0;
/** Where the page is being led, once the block is drawn. */
let but: number | null = null;

function arreter(): void {
  clearInterval(guet);
  guet = 0;
  but = null;
  removeEventListener("hashchange", arreter, true);
  for (const geste of GESTES) removeEventListener(geste, ceder, true);
}

/** Before the page moves there is nothing to take over: it is the second half of a double tap. */
function ceder(): void {
  if (but !== null) arreter();
}

/**
 * Leads to a part of the detail as soon as it is drawn, with the focus if it can take it. What is drawn above it
 * afterwards would push it away, so it is followed for a while, until the traveller takes over. Whoever comes back is
 * left where they were reading.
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
