import { projeterAuCatalogue } from "../../../commun/espaces/projeter.ts";
import { publier } from "../../../commun/publier.ts";
import { projeter } from "./modele/projection.ts";
import "./publie.ts";
import { tableauStock } from "./tableau.ts";

publier("QUORVEL_TABLEAU_STOCK", tableauStock);
projeterAuCatalogue("Modèle du stock non projeté", projeter);
