import { projeterAuCatalogue } from "../../../commun/espaces/projeter.ts";
import { publier } from "../../../commun/publier.ts";
import { projeter } from "./modele/projection.ts";
import "./publie.ts";
import { tableauCuisine } from "./tableau.ts";

publier("QUORVEL_TABLEAU_CUISINE", tableauCuisine);
projeterAuCatalogue("Modèle de la cuisine non projeté", projeter);
