import { publier } from "../../../commun/publier.ts";
import { donneesCuisine } from "./donnees.ts";
import "./publie.ts";

publier("QUORVEL_CUISINE", donneesCuisine);
