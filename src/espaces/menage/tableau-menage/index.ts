import { projeterAuCatalogue } from "../../../commun/espaces/projeter.ts";
import { publier } from "../../../commun/publier.ts";
import { tableauGouvernante } from "../../gouvernante/tableau.ts";
import { synchroniser } from "./modele/projection.ts";
import { tableauMenage } from "./tableau.ts";
import "./publie.ts";

publier("QUORVEL_TABLEAU_MENAGE", tableauMenage);
publier("QUORVEL_TABLEAU_GOUVERNANTE", tableauGouvernante);
projeterAuCatalogue("Modèle d’entretien non synchronisé", synchroniser);
