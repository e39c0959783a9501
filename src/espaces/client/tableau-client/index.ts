import { publier } from "../../../commun/publier.ts";
import "./publie.ts";
import { tableauClient } from "./tableau.ts";
import { lireFace } from "./vocabulaire.ts";

publier("QUORVEL_TABLEAU_CLIENT", () => {
  lireFace();
  return tableauClient();
});
