import { publier } from "../../../commun/publier.ts";
import "./publie.ts";
import { tableauClient } from "./tableau.ts";

publier("QUORVEL_TABLEAU_CLIENT", tableauClient);
