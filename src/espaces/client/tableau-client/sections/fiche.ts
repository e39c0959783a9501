import { adresseSejour } from "../../../../commun/adresse.ts";
import { montant } from "../../../../commun/argent.ts";
import { pourVoyageur } from "../../../../commun/configuration.ts";
import { outils } from "../../../../commun/coque.ts";
import { bouton, el } from "../../../../commun/elements.ts";
import { compte } from "../../../../commun/typographie.ts";
import type { ReservationCalculee } from "../publie.ts";
import type { VueAccueil } from "../vue.ts";

export function ouvrirFiche({ ctx }: VueAccueil, resa: ReservationCalculee): void {
  // In the traveller's application, a stay has a page of its own, with its QR code and its payments.
  if (pourVoyageur()) return outils().aller(adresseSejour(resa.hotel, resa.ref));
  ctx.consulter(
    "Voir le détail",
    [
      ["Hôtel", resa.hotelNom],
      ["Chambre", resa.chambre],
      ["Chambre occupée", resa.numeroChambre ? `Chambre ${resa.numeroChambre}` : ""],
      ["Arrivée", resa.arriveeLe],
      ["Départ", resa.departLe],
      ["Durée", compte(resa.nuits, "nuit")],
      ["Statut", resa.statut],
      ["Montant", resa.montant === undefined ? "" : montant(resa.montant)],
    ],
    resa.ref,
  );
}

/** Eye button that shows a booking's details. `avecAction`: false where a tap anywhere on the row shows them. */
export function boutonFiche(vue: VueAccueil, resa: ReservationCalculee, avecAction = true): HTMLElement {
  const element = bouton("", "tb-resa-bouton tb-resa-voir", avecAction ? () => ouvrirFiche(vue, resa) : null);
  const oeil = el("span", null, "\u{1f441}\ufe0f");
  oeil.setAttribute("aria-hidden", "true");
  element.append(oeil);
  element.title = "Voir le détail";
  element.setAttribute("aria-label", `Voir le détail de ${resa.ref}`);
  return element;
}
