import { PAGE } from "../page.ts";

export const visible = (element: Element): boolean => element.getClientRects().length > 0;

/**
 * Name by which an element is found again after a redraw: the start of its `aria-label`, up to `fin`, else its first
 * text.
 */
const nom = (element: Element, fin: RegExp): string | null | undefined =>
  element.ariaLabel?.split(fin)[0] ??
  document.createTreeWalker(element, NodeFilter.SHOW_TEXT).nextNode()?.textContent;

/**
 * Characters that end the name in a label. First without the colon: "Voir tout : Articles" is only unique as a whole.
 * Then with it: in "Boissons : 12 articles", the number may have changed.
 */
const FINS = [/[,.]/, /[,.:]/];

/**
 * Finds the element of the new page that replaces `parti`: it has the same tag and the same name. When several have
 * that name, takes the one at the same rank from the top, or the last.
 */
function trouverRemplacant(parti: HTMLElement, fin: RegExp): HTMLElement | undefined {
  // Climbs to the root of the old page, which was removed as a whole.
  let ancienne: Element = parti;
  while (ancienne.parentElement) ancienne = ancienne.parentElement;
  const semblables = (zone: Element) =>
    Array.from(zone.querySelectorAll<HTMLElement>(parti.tagName)).filter(
      (element) => nom(element, fin) === nom(parti, fin),
    );
  const rang = Math.max(0, semblables(ancienne).indexOf(parti));
  const presents = semblables(PAGE.contenu).filter(visible);
  return presents[Math.min(rang, presents.length - 1)];
}

/** First link or button that ends below this height: when a record has gone, the next one stands there. */
const premierSous = (haut: number): HTMLElement | undefined =>
  Array.from(PAGE.contenu.querySelectorAll<HTMLElement>("a[href], button:enabled")).find(
    (element) => visible(element) && element.getBoundingClientRect().bottom > haut,
  );

/**
 * After a redraw, gives the focus to the element that replaces `parti`: screen readers read its new state. If there is
 * none, the first link or button below `haut`, where it stood, gets the focus; else the page itself.
 */
export function focaliserRemplacant(parti: HTMLElement, haut?: number): void {
  const remplacant =
    FINS.map((fin) => trouverRemplacant(parti, fin)).find(Boolean) ??
    (haut === undefined ? undefined : premierSous(haut));
  if (remplacant) remplacant.focus();
  else PAGE.contenu.focus({ preventScroll: true });
}

/** Keeps the scroll position and the focus during a redraw: call it before, then call what it returns after. */
export function tenirPlace(): () => void {
  const place = scrollY;
  const actif = document.activeElement;
  const haut = actif?.getBoundingClientRect().top ?? 0;
  return () => {
    scrollTo(0, place);
    if (!(actif instanceof HTMLElement) || actif.isConnected)
      return PAGE.contenu.focus({ preventScroll: true });
    focaliserRemplacant(actif, haut);
    const repris = document.activeElement;
    if (!repris || repris === PAGE.contenu) return;
    // Puts it back at the same height, whatever has grown above it, then makes sure that it is in sight.
    scrollBy(0, repris.getBoundingClientRect().top - haut);
    repris.scrollIntoView({ block: "nearest" });
  };
}
