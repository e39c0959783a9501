type Dessiner = (reprendre?: boolean) => void;

let dessiner: Dessiner = () => {};

/** Receives the router from `index.ts`. The router imports every page, so importing it here would be circular. */
export function dessinerAvec(routeur: Dessiner): void {
  dessiner = routeur;
}

/** Draws the current page again after a change; keeps the scroll position, the focus and what is being typed. */
export const redessiner = (): void => dessiner(true);

/** Draws the current page again from its start, as if the user had just arrived. */
export const recommencer = (): void => dessiner();
