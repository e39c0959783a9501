import type {} from "../../../cuisine/tableau-cuisine/publie.ts";
import type { DonneesStock } from "../../demo-stock/publie.ts";

/** This file gives the stock's pages their data and components. Each function throws when its script is missing. */

export function jeuStock(): DonneesStock {
  const { QUORVEL_STOCK } = window;
  if (!QUORVEL_STOCK) throw new Error("modèle du stock incomplet");
  return QUORVEL_STOCK;
}

type Presentation = NonNullable<Window["QUORVEL_TABLEAU_CUISINE"]>["composants"];

/** Components of the kitchen's script: articles look the same in both workspaces. */
export function presentation(): Presentation {
  const composants = window.QUORVEL_TABLEAU_CUISINE?.composants;
  if (!composants) throw new Error("composants de présentation absents");
  return composants;
}
