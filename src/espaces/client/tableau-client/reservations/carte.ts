import { auToucher } from "../../../../commun/appui.ts";
import { montant } from "../../../../commun/argent.ts";
import { bouton, el, faits, photo } from "../../../../commun/elements.ts";
import type { MontantsSejour } from "../../../../commun/espaces/reservations.ts";
import { compte } from "../../../../commun/typographie.ts";
import { badgeStatut, nomChambre } from "../elements.ts";
import type { ReservationCalculee } from "../publie.ts";

/** A booking and what it costs. */
export interface ResaChiffree {
  resa: ReservationCalculee;
  montants: MontantsSejour;
}

const PHOTOS = new Map([
  ["Standard", "standard"],
  ["Confort", "confort"],
  ["Suite", "suite"],
]);

export function photoChambre(type: string, classe: string): HTMLImageElement | null {
  const fichier = PHOTOS.get(type);
  return fichier ? photo(`images/chambres/${fichier}.svg`, classe) : null;
}

/** Card of a booking. `avecStatut` shows its status, for a list that mixes several. */
export function carteReservation(
  { resa, montants }: ResaChiffree,
  avecStatut: boolean,
  ouvrir: () => void,
): HTMLElement {
  const { ref, arriveeLe, departLe } = resa;
  const statut = avecStatut ? badgeStatut(resa) : el("span", "masque-visuel", resa.statut);
  if (avecStatut) statut.classList.add("tb-client-resa-etat");
  const dates = `${arriveeLe.slice(0, 10)} → ${departLe.slice(0, 10)} · ${compte(resa.nuits, "nuit")}`;
  const carte = bouton("", "tb-client-resa");
  carte.dataset.ref = ref;
  carte.setAttribute("aria-haspopup", "dialog");
  const image = photoChambre(resa.chambre, "tb-client-resa-vignette");
  if (image) carte.append(image);
  carte.append(
    el(
      "span",
      "tb-client-resa-corps",
      el("b", "tb-client-resa-ref", ref),
      el("span", "tb-client-resa-hotel", resa.hotelNom),
      el("span", "tb-client-resa-chambre", nomChambre(resa)),
      el("span", "tb-client-resa-dates", ...faits(dates)),
    ),
    el("span", "tb-client-resa-bas", statut, el("b", "tb-client-resa-montant", montant(montants.net))),
  );
  if (montants.creance > 0) {
    carte.append(el("span", "tb-client-resa-creance", `Reste à payer : ${montant(montants.creance)}`));
  }
  auToucher(carte, ouvrir);
  return carte;
}
