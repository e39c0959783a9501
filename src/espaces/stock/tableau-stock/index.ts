import type { Catalogue } from "../../../commun/espaces/catalogue.ts";
import { completer, publier } from "../../../commun/publier.ts";
import { signaler } from "../../../commun/signaler.ts";
import { projeter } from "./modele/projection.ts";
import "./publie.ts";
import { tableauStock } from "./tableau.ts";

publier("QUORVEL_TABLEAU_STOCK", tableauStock);
completer("QUORVEL_DEMO", (D: Catalogue) => {
  try {
    projeter(D);
  } catch (cause) {
    signaler("Modèle du stock non projeté", cause);
  }
});
