/** Scroll position of a page when the user left it. */
export interface PositionDefilement {
  y: number;
  /** The page's whole height at that moment. */
  hauteur: number;
  t: number;
}

const DUREE_VALIDITE = 30 * 60 * 1000;

function segments(adresse: string): string[] {
  return adresse
    .replace(/^#\/?/, "")
    .split("/")
    .filter((segment) => segment !== "");
}

export function estParente(parente: string, enfant: string): boolean {
  const haut = segments(parente);
  const bas = segments(enfant);
  return haut.length < bas.length && haut.every((segment, rang) => segment === bas[rang]);
}

/** Whether a position can still be restored: it is recent, and the page is about as high as it was. */
export function encoreValable(
  position: PositionDefilement | undefined,
  hauteur: number,
  maintenant: number,
): position is PositionDefilement {
  return (
    position !== undefined &&
    position.y > 0 &&
    maintenant - position.t < DUREE_VALIDITE &&
    Math.abs(hauteur - position.hauteur) <= Math.max(80, position.hauteur / 10)
  );
}
