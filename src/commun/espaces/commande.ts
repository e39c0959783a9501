import { montant } from "../argent.ts";
import { el } from "../elements.ts";
import { NON_DISPONIBLE } from "../textes.ts";
import { repartition } from "./repartition.ts";

export interface LigneCommande {
  nom: string;
  quantite: number;
  /** Price of one portion. */
  prix: number;
}

/** Draws four facts on two lines, at the top of a window. */
export const resume = (paires: readonly (readonly [libelle: string, valeur: string | Node])[]): HTMLElement =>
  el(
    "dl",
    "resume-4",
    ...paires.map(([libelle, valeur]) => el("div", null, el("dt", null, libelle), el("dd", null, valeur))),
  );

/**
 * Draws the table of the dishes ordered, with their total. A text instead of a `LigneCommande` is a dish without a
 * known price.
 */
export const platsCommandes = (
  lignes: readonly (LigneCommande | string)[],
  total: number | null,
): HTMLElement =>
  repartition(
    "Plats commandés",
    ["Plat", "Qté", "Prix", "Montant"],
    lignes.map((ligne) =>
      typeof ligne === "string"
        ? [ligne]
        : [ligne.nom, ligne.quantite, montant(ligne.prix), montant(ligne.prix * ligne.quantite)],
    ),
    {
      classe: "cui-plats",
      total: { libelle: "Montant total", valeur: total === null ? NON_DISPONIBLE : montant(total) },
    },
  );
