import { publier } from "../../../commun/publier.ts";
import { donneesStock } from "./donnees.ts";
import "./publie.ts";

publier("QUORVEL_STOCK", donneesStock);
