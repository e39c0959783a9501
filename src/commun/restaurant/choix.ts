import { ecrire, lire } from "../stockage.ts";

/** Page where travellers order. It opens on the establishment set by `choisirRestaurant`. */
export const PAGE_RESTAURANT = "#/e/client/restaurant";

const CLE = "quorvel-client-resto-etab";

export const restaurantChoisi = (): string | null => lire(CLE);

/** Sets the establishment on which `PAGE_RESTAURANT` opens. Call it before you open this page. */
export function choisirRestaurant(code: string | null): void {
  ecrire(CLE, code);
}
