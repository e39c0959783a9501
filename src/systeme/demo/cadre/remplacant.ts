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
 * Characters at which `nom` cuts a label. The first search keeps what follows a colon, to tell "Voir tout : Articles"
 * from another "Voir tout". The second search leaves it out: in "Boissons : 12 articles", the number may have changed.
 */
const FINS = [/[,.]/, /[,.:]/];

/**
 * Finds the element of the new page that replaces `parti`: it has the same tag and the same name. If several elements
 * match, takes the one with the same rank on the page, or the last.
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

/** First link or button that ends below this height: when a record has gone, the next record stands there. */
const premierSous = (haut: number): HTMLElement | undefined =>
  Array.from(PAGE.contenu.querySelectorAll<HTMLElement>("a[href], button:enabled")).find(
    (element) => visible(element) && element.getBoundingClientRect().bottom > haut,
  );

/**
 * After a redraw, gives the focus to the element that replaces `parti`: screen readers read its new state. If no
 * element replaces it, the focus goes to the first link or button below `haut`, the height where `parti` stood; else to
 * the page.
 */
export function focaliserRemplacant(parti: HTMLElement, haut?: number): void {
  const remplacant =
    FINS.map((fin) => trouverRemplacant(parti, fin)).find(Boolean) ??
    (haut === undefined ? undefined : premierSous(haut));
  if (remplacant) remplacant.focus();
  else PAGE.contenu.focus({ preventScroll: true });
}

/** Keeps the scroll position and the focus during a redraw. Call it before, and the returned function after. */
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
    // Scrolls until the focused element stands where the old one did, then makes sure that it is in sight.
    scrollBy(0, repris.getBoundingClientRect().top - haut);
    repris.scrollIntoView({ block: "nearest" });
  };
}
