import { montant } from "../../../commun/argent.ts";
import { bouton, el, faits } from "../../../commun/elements.ts";
import type { Module, TicketCuisine } from "../../../commun/espaces/catalogue.ts";
import { LIBELLES_CUISINE } from "../../../commun/espaces/cuisine.ts";
import { icone } from "../../../commun/icones-metier.ts";
import { NON_DISPONIBLE } from "../../../commun/textes.ts";
import { badgeEtape, ouvrirCommandeCuisine } from "./commande.ts";
import { detailCommandeCuisine } from "./detail.ts";

function bon(ticket: TicketCuisine): HTMLButtonElement {
  const { ref, etat } = ticket;
  const detail = detailCommandeCuisine(ticket);
  const somme = detail ? montant(detail.total) : NON_DISPONIBLE;
  const carte = bouton("", "carte cui-bon", () => ouvrirCommandeCuisine(ticket));
  carte.dataset.ref = ref;
  carte.ariaLabel = `Commande ${ref}, ${LIBELLES_CUISINE[etat] ?? etat}, montant total ${somme}. Voir le détail`;
  carte.append(
    el("span", "carte-haut", el("span", "carte-titre", ...faits(ref)), badgeEtape(ticket)),
    el(
      "span",
      "carte-bas",
      el("span", "carte-sous", "Montant total ", el("b", null, somme)),
      icone("chevron", 18),
    ),
  );
  return carte;
}

/** Draws the kitchen's queue, one card per order. */
export function rendreCuisine({ commandes }: Extract<Module, { type: "cuisine" }>, bloc: HTMLElement): void {
  bloc.append(el("div", "cartes", ...commandes.map(bon)));
}
