import { publier } from "../../../commun/publier.ts";
import { donneesTechnicien } from "./donnees.ts";
import "./publie.ts";

const ouverture = new Date();

publier("QUORVEL_TECHNICIEN", () => donneesTechnicien(ouverture));
