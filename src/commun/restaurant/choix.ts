import { ecrire, lire } from "../stockage.ts";

/** The page where travellers order. It opens on the establishment that the phone remembers. */
export const PAGE_RESTAURANT = "#/e/client/restaurant";

const CLE = "quorvel-client-resto-etab";

export const restaurantChoisi = (): string | null => lire(CLE);

/** To be called by what leads to that page from an establishment: it would open on the one ordered from last. */
export function choisirRestaurant(code: string | null): void {
  ecrire(CLE, code);
}
