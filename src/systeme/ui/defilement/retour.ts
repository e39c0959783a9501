/** Where a page was when its address was left. */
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

/** A page that has changed too much, or too long ago, starts at its top again. */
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
