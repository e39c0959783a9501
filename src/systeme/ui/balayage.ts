import { ameliorerSelect } from "./grille/grille.ts";
import { agrandissable, marquerPhoto } from "./visionneuse.ts";

/** Finds the lists and the photos of what has come into the page, each once. */
function balayer(racines: Iterable<Node>): void {
  const trouves = new Set<Element>();
  for (const racine of racines) {
    if (!(racine instanceof Element)) continue;
    // An option alone makes the list that receives it worth another look.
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

/** From now on, every screen and dialog is scanned as it comes, without any of them asking. */
export function surveiller(): void {
  balayer([document.body]);
  new MutationObserver((changements) =>
    balayer(changements.flatMap(({ addedNodes }) => Array.from(addedNodes))),
  ).observe(document.body, { childList: true, subtree: true });
}
