import { ameliorerSelect } from "./grille/grille.ts";
import { agrandissable, marquerPhoto } from "./visionneuse.ts";

/** Makes new lists of rooms open as a grid, and new photos open in full size. */
function balayer(racines: Iterable<Node>): void {
  const trouves = new Set<Element>();
  for (const racine of racines) {
    if (!(racine instanceof Element)) continue;
    // An option was added to a list: checks the whole list again. A list of two rooms or more opens as a grid.
    trouves.add(racine instanceof HTMLOptionElement ? (racine.closest("select") ?? racine) : racine);
    if (racine.firstElementChild) {
      for (const dedans of racine.querySelectorAll("select, img")) trouves.add(dedans);
    }
  }
  for (const element of trouves) {
    if (element instanceof HTMLSelectElement) ameliorerSelect(element);
    else if (agrandissable(element)) marquerPhoto(element);
  }
}

/** Runs `balayer` on the page, then on every element added later. */
export function surveiller(): void {
  balayer([document.body]);
  new MutationObserver((changements) =>
    balayer(changements.flatMap(({ addedNodes }) => Array.from(addedNodes))),
  ).observe(document.body, { childList: true, subtree: true });
}
