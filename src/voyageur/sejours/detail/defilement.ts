import { allure } from "../../../commun/mouvement.ts";
import { estCopie, vivant } from "../../../commun/vivant.ts";

/** Keeps the reader's place while a part of the page is drawn again, and leads to the payment block. */

/** What scrolls around an element: its nearest scrolling ancestor, or the page. */
export function defilant(element: Element): Element {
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

/** Runs an update that rebuilds the content of `zone`, without the page jumping. */
export function sansSaut(zone: HTMLElement, maj: () => void): void {
  // A copy out of sight has no reader.
  if (estCopie(zone)) return maj();
  const cadre = defilant(zone);
  const place = cadre.scrollTop;
  zone.style.minHeight = `${zone.offsetHeight}px`;
  maj();
  requestAnimationFrame(() => {
    vivant(zone)?.style.removeProperty("min-height");
    if (!guet) cadre.scrollTop = place;
  });
}

const SOUS_LA_BARRE = 70;
const PAS = 150;
const REGARDS = 41;
const GESTES = ["pointerdown", "wheel", "keydown", "hashchange"];

let guet = 0;

function arreter(): void {
  clearInterval(guet);
  guet = 0;
  for (const geste of GESTES) removeEventListener(geste, arreter, true);
}

/**
 * Scrolls to the payment block as soon as it is drawn. What is drawn above it afterwards would push it away, so
 * it is followed for a while, until the traveller takes over.
 */
export function allerPayer(): void {
  arreter();
  let regards = 0;
  let but: number | null = null;
  guet = window.setInterval(() => {
    const bloc = document.querySelector("#app #qs-payer");
    if (bloc) {
      const haut = Math.round(scrollY + bloc.getBoundingClientRect().top - SOUS_LA_BARRE);
      if (but === null) regards = 0;
      if (haut !== but) scrollTo({ top: haut, behavior: allure() });
      but = haut;
    }
    if (++regards >= REGARDS) arreter();
  }, PAS);
  for (const geste of GESTES) addEventListener(geste, arreter, true);
}
