import { alertes, article, compter, etat } from "./modele/articles.ts";
import { compteRendu } from "./modele/compte-rendu.ts";
import { demandeActive, reliquat } from "./modele/demandes.ts";
import { lignesDemande } from "./modele/fiches.ts";
import { ETATS_RAVITAILLEMENT } from "./modele/mots.ts";
import { debutJour } from "./modele/mouvements.ts";
import { projeter } from "./modele/projection.ts";
import {
  annulerDemande,
  demanderRavitaillement,
  passerEnCours,
  recevoirDemande,
} from "./modele/traitement.ts";
import { verifier } from "./modele/verifier.ts";

/** The stock's rules and screens. */
export const tableauStock = () => ({
  verifier,
  etat,
  compter,
  alertes,
  demanderRavitaillement,
  compteRendu,
  debutJour,
  projeter,
  article,
  passerEnCours,
  recevoirDemande,
  annulerDemande,
  reliquat,
  lignesDemande,
  demandeActive,
  ETATS_RAVITAILLEMENT,
});
