import { PAGE } from "../page.ts";

export const visible = (element: Element): boolean => element.getClientRects().length > 0;

/** What stays the same when a record changes: how the label of its element begins, else its first words. */
const nom = (element: Element, fin: RegExp): string | null | undefined =>
  element.ariaLabel?.split(fin)[0] ??
  document.createTreeWalker(element, NodeFilter.SHOW_TEXT).nextNode()?.textContent;

/**
 * Where that beginning ends. Most labels differ only after their colon; where none is found again so, the colon ends it
 * too: "Messages : 2 non lus" has changed after its own.
 */
const FINS = [/[,.]/, /[,.:]/];

/** A record may stand in several lists: the same one is meant, counted from the top of the page. */
function trouverRemplacant(parti: HTMLElement, fin: RegExp): HTMLElement | undefined {
  // What was drawn with it has left with it.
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

/** The first button from a height down: a record that has left leaves its place to the next one. */
const premierSous = (haut: number): HTMLElement | undefined =>
  Array.from(PAGE.contenu.querySelectorAll<HTMLElement>("a[href], button:enabled")).find(
    (element) => visible(element) && element.getBoundingClientRect().bottom > haut,
  );

/**
 * Gives the focus to what stands for an element since its page was redrawn: its new state is read out. Where it stood is
 * told while it is known.
 */
export function focaliserRemplacant(parti: HTMLElement, haut?: number): void {
  const remplacant =
    FINS.map((fin) => trouverRemplacant(parti, fin)).find(Boolean) ??
    (haut === undefined ? undefined : premierSous(haut));
  if (remplacant) remplacant.focus();
  else PAGE.contenu.focus({ preventScroll: true });
}

/** Keeps the reader's place while the page is drawn again: call this before, and what it returns after. */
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
    // What stands above it may have grown; what is told at the top must not cover it.
    scrollBy(0, repris.getBoundingClientRect().top - haut);
    repris.scrollIntoView({ block: "nearest" });
  };
}
