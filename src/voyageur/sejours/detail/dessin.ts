import { outils } from "../../../commun/coque.ts";
import type { DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import { lireDossier } from "../../../commun/serveur/dossier-reservation.ts";
import { raisonEchec } from "../../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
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

/** Reads `travail.dossier`, which the tabs show. Returns why it failed, or an empty text. */
export async function lireComplet(travail: Travail): Promise<string> {
  const { lectures } = travail;
  const rang = ++lectures.envoyee;
  const reponse = await outils()
    .appeler("GET", `${travail.route}/complet`)
    .catch(() => null);
  // A newer request has already been answered: this answer may be out of date.
  if (rang < lectures.recue) return "";
  if (!reponse?.success) {
    return raisonEchec(reponse, { injoignable: INJOIGNABLE, indisponible: "Détail indisponible." });
  }
  Object.assign(lectures, { recue: rang, detail: JSON.stringify(travail.detail), echec: "" });
  travail.dossier = lireDossier(reponse.data);
  return "";
}

/**
 * Shows the tab `onglet` after the server has accepted something, then reads the content of the tabs again. If the
 * reading fails, the tabs stay as they are.
 */
export async function recharger(travail: Travail, onglet: CleOnglet): Promise<void> {
  montrerOnglet(onglet, travail);
  if (!(await lireComplet(travail))) accorder(dessin.onglets, travail);
}
