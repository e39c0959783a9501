let dessiner = (): void => {};

/** `index.ts` gives the router, so that nothing which asks for a drawing has to import the pages that it draws. */
export function dessinerAvec(routeur: () => void): void {
  dessiner = routeur;
}

/** Draws the address shown again, from nothing. */
export const redessiner = (): void => dessiner();
