import { vivant } from "../../../commun/vivant.ts";

/**
 * Lists that have been scrolled. Reading the position of every element instead would make the browser lay out those
 * that are still off the screen.
 */
const defilees = new Set<Element>();

function noterDefilement({ target }: Event): void {
  if (!(target instanceof Element) || defilees.has(target)) return;
  for (const liste of defilees) if (!liste.isConnected) defilees.delete(liste);
  defilees.add(target);
}

/** Starts noting the lists that the traveller scrolls. Call it once for the whole page. */
export const suivreDefilements = (): void =>
  document.addEventListener("scroll", noterDefilement, { capture: true, passive: true });

/** Returns a function that gives the focus to a similar element, if a merge has removed the focused one. */
function retenirFocus(zone: HTMLElement): () => void {
  const actif = document.activeElement;
  if (!(actif instanceof HTMLElement) || !zone.contains(actif)) return () => {};
  const pareils = () =>
    Array.from(zone.querySelectorAll<HTMLElement>(actif.localName)).filter(
      ({ classList }) => classList[0] === actif.classList[0],
    );
  const avant = pareils().indexOf(actif);
  return () => {
    if (document.activeElement !== document.body) return;
    const restent = pareils();
    (restent[Math.min(avant, restent.length - 1)] ?? zone).focus({ preventScroll: true });
  };
}

/**
 * Keeps the scroll positions and the focus during a merge. Call it before the merge, and the returned function after.
 */
export function tenirPlace(zone: HTMLElement): () => void {
  const hauteur = scrollY;
  const places = Array.from(defilees)
    .filter((liste) => zone.contains(liste))
    .map((liste) => ({ liste, gauche: liste.scrollLeft, haut: liste.scrollTop }));
  const rendreFocus = retenirFocus(zone);
  return () => {
    for (const { liste, gauche, haut } of places) {
      const reste = vivant(liste);
      if (reste && reste !== liste) reste.scrollTo(gauche, haut);
    }
    rendreFocus();
    if (Math.abs(scrollY - hauteur) > 2) scrollTo(0, hauteur);
  };
}
