import { outils } from "../../../commun/coque.ts";
import type { DetailReservation } from "../../../commun/serveur/detail-reservation.ts";
import { lireDossier } from "../../../commun/serveur/dossier-reservation.ts";
import { raisonEchec } from "../../../commun/serveur/reponse.ts";
import { INJOIGNABLE } from "../../../commun/textes.ts";
import { accorder, type CleOnglet, type Travail, travailDe } from "./travail.ts";

/** The screen lends its drawing to the blocks that send something and then want to be seen as they now are. */
interface Dessin {
  /** The whole detail, from a record that the server has just given. */
  detail(z: HTMLElement, c: DetailReservation): void;
  /** The tabs and the card of the rating, from the record last read. */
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

/** Reads what the tabs show. Answers why it could not, or nothing. */
export async function lireComplet(travail: Travail): Promise<string> {
  const { lectures } = travail;
  const rang = ++lectures.parties;
  const reponse = await outils()
    .appeler("GET", `${travail.route}/complet`)
    .catch(() => null);
  // Begun before something was accepted, a reading may answer after the one that shows it.
  if (rang < lectures.venue) return "";
  if (!reponse?.success) {
    return raisonEchec(reponse, { injoignable: INJOIGNABLE, indisponible: "Détail indisponible." });
  }
  Object.assign(lectures, { venue: rang, detail: JSON.stringify(travail.detail), echec: "" });
  travail.dossier = lireDossier(reponse.data);
  return "";
}

/**
 * After something was accepted: shows it at once in the given tab, then as the server records it. When that can't
 * be read, what was accepted stays on screen.
 */
export async function recharger(travail: Travail, onglet: CleOnglet): Promise<void> {
  montrerOnglet(onglet, travail);
  if (!(await lireComplet(travail))) accorder(dessin.onglets, travail);
}
