import { lignesDemandeMenage } from "./ecrans/demandes.ts";
import { construireDemandesGerant } from "./ecrans/gerant.ts";
import { construire } from "./ecrans/tableau.ts";
import { alertes, article, compter, etat } from "./modele/articles.ts";
import { compteRendu } from "./modele/compte-rendu.ts";
import { demandeActive, reliquat } from "./modele/demandes.ts";
import { lignesDemande } from "./modele/fiches.ts";
import { debutJour } from "./modele/mouvements.ts";
import { projeter } from "./modele/projection.ts";
import {
  annulerDemande,
  demanderRavitaillement,
  passerEnCours,
  recevoirDemande,
} from "./modele/traitement.ts";
import { verifier } from "./modele/verifier.ts";
import { ETATS_RAVITAILLEMENT } from "./modele/vocabulaire.ts";

/** Members of `QUORVEL_TABLEAU_STOCK`. Keep even those that this project doesn't call: other scripts may. */
export const tableauStock = () => ({
  verifier,
  etat,
  compter,
  alertes,
  demanderRavitaillement,
  compteRendu,
  debutJour,
  projeter,
  construire,
  article,
  passerEnCours,
  recevoirDemande,
  annulerDemande,
  reliquat,
  lignesDemande,
  lignesDemandeMenage,
  construireDemandesGerant,
  demandeActive,
  ETATS_RAVITAILLEMENT,
});
