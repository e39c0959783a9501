type Dessiner = (reprendre?: boolean) => void;

let dessiner: Dessiner = () => {};

/** `index.ts` gives the router, so that nothing which asks for a drawing has to import the pages that it draws. */
export function dessinerAvec(routeur: Dessiner): void {
  dessiner = routeur;
}

/** Draws the address shown again after a change: the page stays where it is read, the focus on what was dealt with. */
export const redessiner = (): void => dessiner(true);

/** Draws the address shown again as when one comes to it. */
export const recommencer = (): void => dessiner();
