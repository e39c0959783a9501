import { publier } from "../../../commun/publier.ts";
import { equipeGouvernante } from "../../gouvernante/donnees.ts";
import { journeeAgent } from "./agent.ts";
import "./publie.ts";

const ouverture = Date.now();

publier("QUORVEL_MENAGE", journeeAgent);
publier("QUORVEL_GOUVERNANTE", () => equipeGouvernante(ouverture));
