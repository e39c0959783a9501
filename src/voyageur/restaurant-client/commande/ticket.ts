import { montant } from "../../../commun/argent.ts";
import { el, faits, nomDePlat } from "../../../commun/elements.ts";
import { articles, type LignePanier, total } from "../../../commun/restaurant/panier.ts";
import { compte } from "../../../commun/typographie.ts";
import type { ModeService } from "./modes.ts";

const ligne = ({ plat, quantite }: LignePanier): HTMLElement =>
  el(
    "li",
    "rc-ticket-ligne",
    el("b", null, `${quantite}×`),
    el(
      "div",
      null,
      nomDePlat(plat.nom),
      el("b", null, montant(plat.prix * quantite)),
      el("small", null, `${montant(plat.prix)} l’unité`),
    ),
  );

/** Summary of the order, shown before it is sent to the kitchen. */
export function ticket(
  etablissement: string,
  mode: ModeService,
  table: string,
  lignes: readonly LignePanier[],
): HTMLElement[] {
  const conditions = mode.code === "CHAMBRE" ? " ou selon les conditions de l’établissement." : ".";
  return [
    el(
      "div",
      "rc-ticket",
      el(
        "div",
        "rc-ticket-tete",
        el("b", null, etablissement),
        el("span", `badge ${mode.code.toLowerCase()}`, mode.lieu(table)),
      ),
      el("ul", null, ...lignes.map(ligne)),
      el(
        "div",
        "rc-ticket-total",
        el("span", null, ...faits(`Total · ${compte(articles(lignes), "article")}`)),
        el("b", null, montant(total(lignes))),
      ),
    ),
    el("p", "dialogue-note", `Envoyée directement en cuisine. Règlement au restaurant${conditions}`),
  ];
}
