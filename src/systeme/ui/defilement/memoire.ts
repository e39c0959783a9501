import { encoreValable, estParente, type PositionDefilement } from "./retour.ts";

const positions = new Map<string, PositionDefilement>();

const hauteurPage = () => document.documentElement.scrollHeight;

export function memoriser(adresse: string): void {
  if (adresse) positions.set(adresse, { y: scrollY, hauteur: hauteurPage(), t: Date.now() });
}

export function restaurer(ancienne: string | null | undefined, nouvelle: string): boolean {
  const position = positions.get(nouvelle);
  const hauteur = hauteurPage();
  if (!ancienne || !estParente(nouvelle, ancienne) || !encoreValable(position, hauteur, Date.now())) {
    scrollTo(0, 0);
    return false;
  }
  scrollTo(0, Math.min(position.y, Math.max(0, hauteur - innerHeight)));
  return true;
}
