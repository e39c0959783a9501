import { publier } from "../../../commun/publier.ts";
import { donneesClient } from "./donnees.ts";
import "./publie.ts";

publier("QUORVEL_CLIENT", donneesClient);
