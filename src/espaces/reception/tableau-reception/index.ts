import { publier } from "../../../commun/publier.ts";
import "./publie.ts";
import { tableauReception } from "./tableau.ts";

publier("QUORVEL_TABLEAU_RECEPTION", tableauReception);
