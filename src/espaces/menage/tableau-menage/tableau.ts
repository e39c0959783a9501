import { EQUIPEMENTS, PRIORITES, TYPES_ANOMALIE } from "../../../commun/espaces/entretien.ts";
import type { DonneesMenage } from "../demo-menage/publie.ts";
import { construireListe } from "./ecrans/chambres.ts";
import { construireCompteRendu } from "./ecrans/compte-rendu.ts";
import { construireConsommables } from "./ecrans/consommables/page.ts";
import { construireHistorique, panneauHistorique } from "./ecrans/historique.ts";
import { construireObjets } from "./ecrans/objets/page.ts";
import { ouvrirDemande } from "./ecrans/recus/detail.ts";
import { panneauRecus } from "./ecrans/recus/indicateurs.ts";
import { carteMoyenne } from "./ecrans/recus/moyenne.ts";
import { panneauDemandes, panneauNotes } from "./ecrans/recus/panneaux.ts";
import { panneauSignalements } from "./ecrans/signalements/indicateur.ts";
import { controlerCompteRendu, enregistrerCompteRendu, lignesCompteRendu } from "./modele/compte-rendu.ts";
import {
  annulerDemande,
  articlesFaibles,
  controlerDemande,
  controlerLignes,
  creerDemande,
  demandes,
  demandesAnterieures,
  historiqueDemandes,
  lignesDe,
  lignesDemande,
  resumeQuantites,
} from "./modele/demandes.ts";
import { evenements, lignesEvenement } from "./modele/historique.ts";
import {
  changerStatutObjet,
  controlerObjet,
  enregistrerObjet,
  lignesObjet,
  objets,
  statutSuivant,
} from "./modele/objets.ts";
import { element, synchroniser } from "./modele/projection.ts";
import { demandesRecues, moyenneFille, notesFille, recevoirRemise, recus } from "./modele/recus.ts";
import {
  controlerSignalement,
  enregistrerSignalement,
  lignesSignalement,
  signalements,
} from "./modele/signalements.ts";
import { compter, controler, executer, filtrer, parcours, tache } from "./modele/taches.ts";
import { verifier } from "./modele/verifier.ts";
import {
  ESPACES_COMMUNS,
  QTE_MAX,
  STATUT_SIGNALEMENT,
  STATUTS_OBJET,
  TON,
  TYPES_EVT,
  TYPES_LIEU,
} from "./modele/vocabulaire.ts";
import { bandeauRetour, noterRetour, retour } from "./retour.ts";
import {
  actionLocale,
  preparerCompteRendu,
  preparerDemande,
  preparerSignalement,
  signalementEnAttente,
} from "./transmission.ts";

/** Functions and lists that this workspace publishes. Don't remove the unused ones: other scripts may need them. */
export const tableauMenage = () => ({
  verifier: (M?: DonneesMenage | null): void => verifier(M),
  compter,
  synchroniser,
  element,
  TON,
  parcours,
  controler,
  executer,
  noterRetour,
  retour,
  bandeauRetour,
  filtrer,
  construireListe,
  actionLocale,
  controlerCompteRendu,
  enregistrerCompteRendu,
  lignesCompteRendu,
  preparerCompteRendu,
  construireCompteRendu,
  tache,
  EQUIPEMENTS,
  signalements,
  controlerSignalement,
  enregistrerSignalement,
  lignesSignalement,
  preparerSignalement,
  signalementEnAttente,
  panneauSignalements,
  TYPES_ANOMALIE,
  PRIORITES,
  STATUT_SIGNALEMENT,
  objets,
  controlerObjet,
  enregistrerObjet,
  changerStatutObjet,
  statutSuivant,
  lignesObjet,
  construireObjets,
  TYPES_LIEU,
  ESPACES_COMMUNS,
  STATUTS_OBJET,
  panneauRecus,
  recus,
  articlesFaibles,
  demandes,
  controlerDemande,
  creerDemande,
  lignesDemande,
  controlerLignes,
  annulerDemande,
  historiqueDemandes,
  demandesAnterieures,
  resumeQuantites,
  lignesDe,
  preparerDemande,
  construireConsommables,
  QTE_MAX,
  evenements,
  lignesEvenement,
  construireHistorique,
  panneauHistorique,
  TYPES_EVT,
  recevoirRemise,
  demandesRecues,
  notesFille,
  moyenneFille,
  ouvrirDemande,
  panneauDemandes,
  carteMoyenne,
  panneauNotes,
});
