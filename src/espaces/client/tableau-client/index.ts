import { publier } from "../../../commun/publier.ts";
import { calculer } from "./figures.ts";
import { montantsResa } from "./montants.ts";
import "./publie.ts";
import { MOTIFS_RECLAMATION, PERIODES } from "./vocabulaire.ts";

publier("QUORVEL_TABLEAU_CLIENT", () => ({
  calculer,
  periodes: PERIODES,
  montantsResa,
  motifsReclamation: MOTIFS_RECLAMATION,
}));
