import { outilsPresents } from "../../../../commun/coque.ts";
import { el } from "../../../../commun/elements.ts";
import { compte } from "../../../../commun/typographie.ts";
import { badgeStatut, nomChambre } from "../elements.ts";
import type { ReservationCalculee } from "../publie.ts";
import type { VueAccueil } from "../vue.ts";
import { boutonFiche } from "./fiche.ts";

function carte(vue: VueAccueil, resa: ReservationCalculee): HTMLElement {
  return el(
    "div",
    "tb-resa",
    el("div", "tb-resa-haut", el("span", "tb-resa-ref", resa.ref), badgeStatut(resa)),
    el("p", "tb-resa-hotel", `${resa.hotelNom} · ${nomChambre(resa)}`),
    el(
      "p",
      "tb-resa-dates",
      el("span", "tb-resa-date", resa.arriveeLe),
      " ",
      el("span", "tb-resa-date", `→ ${resa.departLe}`),
    ),
    el(
      "div",
      "tb-resa-ligne",
      el("span", "tb-resa-nuits", compte(resa.nuits, "nuit")),
      boutonFiche(vue, resa),
    ),
  );
}

export function prochaines(vue: VueAccueil): HTMLElement[] {
  const { UI } = vue.ctx;
  const { aVenir } = vue.tout;
  outilsPresents()?.noterSejoursVus(...aVenir.map(({ ref }) => ref));
  const note = compte(aVenir.length, "réservation");
  return [
    UI.panneau({ titre: "Mes prochaines réservations", icone: "arrivee", note }, [
      aVenir.length > 0
        ? el("div", "tb-resas", ...aVenir.map((resa) => carte(vue, resa)))
        : UI.indisponible("Aucune réservation à venir."),
    ]),
  ];
}
