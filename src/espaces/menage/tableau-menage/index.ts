import { completer, publier } from "../../../commun/publier.ts";
import { tableauGouvernante } from "../../gouvernante/tableau.ts";
import { tableauMenage } from "./agent.ts";
import { projeter } from "./modele/projection.ts";
import "./publie.ts";

publier("QUORVEL_TABLEAU_MENAGE", tableauMenage);
publier("QUORVEL_TABLEAU_GOUVERNANTE", tableauGouvernante);
completer("QUORVEL_DEMO", projeter);
