import type {} from "../../../cuisine/tableau-cuisine/publie.ts";
import type { DonneesStock } from "../../demo-stock/publie.ts";

/** What no screen of the stock can do without. */

export function jeuStock(): DonneesStock {
  const { QUORVEL_STOCK } = window;
  if (!QUORVEL_STOCK) throw new Error("modèle du stock incomplet");
  return QUORVEL_STOCK;
}

type Presentation = NonNullable<Window["QUORVEL_TABLEAU_CUISINE"]>["composants"];

/** Articles look the same in the kitchen and in the stock: they are drawn there. */
export function presentation(): Presentation {
  const composants = window.QUORVEL_TABLEAU_CUISINE?.composants;
  if (!composants) throw new Error("composants de présentation absents");
  return composants;
}
