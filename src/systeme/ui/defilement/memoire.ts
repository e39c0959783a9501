import { encoreValable, estParente, type PositionDefilement } from "./retour.ts";

const positions = new Map<string, PositionDefilement>();

const hauteurPage = () => document.documentElement.scrollHeight;

export function memoriser(adresse: string): void {
  // A page left at its top has no position to restore.
  if (scrollY === 0) positions.delete(adresse);
  else if (adresse) positions.set(adresse, { y: scrollY, hauteur: hauteurPage(), t: Date.now() });
}

export function restaurer(ancienne: string | null | undefined, nouvelle: string, revient = false): boolean {
  const remonte = revient || (ancienne && estParente(nouvelle, ancienne));
  const position = remonte ? positions.get(nouvelle) : undefined;
  // Measuring forces the browser to lay the page out: only done when there is a position to restore.
  const hauteur = position ? hauteurPage() : 0;
  if (!encoreValable(position, hauteur, Date.now())) {
    scrollTo(0, 0);
    return false;
  }
  scrollTo(0, Math.min(position.y, Math.max(0, hauteur - innerHeight)));
  return true;
}
