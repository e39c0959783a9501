import type { DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import { lireComplet } from "./lecture.ts";
import { accorder, type CleOnglet, type Travail, travailDe } from "./travail.ts";

/** How the blocks of the detail redraw it. `ecran.ts` gives these functions: importing it here would be circular. */
interface Dessin {
  /** Draws the whole detail from the booking that the server has just returned. */
  detail(z: HTMLElement, c: DetailReservation): void;
  /** Draws the tabs and the rating card from `Travail.dossier`. */
  onglets(z: HTMLElement): void;
}

let dessin: Dessin = { detail: () => {}, onglets: () => {} };

export function brancherDessin(ecran: Dessin): void {
  dessin = ecran;
}

export const redessiner = (z: HTMLElement, c: DetailReservation): void => dessin.detail(z, c);

export function montrerOnglet(cle: CleOnglet, travail?: Travail): void {
  accorder((z) => {
    travailDe(z).onglet = cle;
    dessin.onglets(z);
  }, travail);
}

/**
 * Shows the tab `onglet` after the server has accepted something, then reads the content of the tabs again. If the
 * reading fails, the tabs stay as they are.
 */
export async function recharger(travail: Travail, onglet: CleOnglet): Promise<void> {
  montrerOnglet(onglet, travail);
  if (!(await lireComplet(travail))) accorder(dessin.onglets, travail);
}
