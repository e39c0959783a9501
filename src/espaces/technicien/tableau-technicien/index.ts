import { projeterAuCatalogue } from "../../../commun/espaces/projeter.ts";
import { publier } from "../../../commun/publier.ts";
import { projeter } from "./modele/projection.ts";
import "./publie.ts";
import { tableauTechnicien } from "./tableau.ts";

publier("QUORVEL_TABLEAU_TECHNICIEN", tableauTechnicien);
projeterAuCatalogue("Modèle du technicien non projeté", projeter);
