import { LIB_ETAT } from "../../../commun/espaces/chambres.ts";
import type { DonneesTechnicien, Statut } from "../demo-technicien/publie.ts";
import { construire } from "./ecrans/accueil.ts";
import {
  construireValidationAdmin,
  construireValidationGerant,
  ouvrirSectionGerant,
  reprendreSectionGerant,
  sectionsGerant,
} from "./ecrans/decisions/sections.ts";
import { construireHistorique } from "./ecrans/historique.ts";
import { construireInterventions } from "./ecrans/interventions.ts";
import { noterRetour } from "./memoire.ts";
import { ACTIONS } from "./modele/actions.ts";
import { enregistrerBrouillon } from "./modele/brouillon-devis.ts";
import { erreursRapport, RESULTATS_TEST, rapportComplet } from "./modele/champs-rapport.ts";
import { CREATEURS, ORIGINE_SIGNALEMENT } from "./modele/createurs.ts";
import { enregistrerCreation } from "./modele/creation.ts";
import {
  controlerDemande,
  creerDemande,
  creerDemandeTechnicien,
  erreursNouvelleDemande,
} from "./modele/creation-directe.ts";
import {
  erreursDevis,
  LIB_MODE,
  lignesDevis,
  MODES,
  montantLigne,
  previsionDevis,
  recapDevis,
  totauxDevis,
} from "./modele/devis.ts";
import {
  changerEtatEquipement,
  filtrerEquipements,
  lignesEquipement,
  rattacherEquipement,
} from "./modele/equipements.ts";
import { evenements, lignesEvenement } from "./modele/evenements.ts";
import { actionsPossibles, controlerAction, controlerSaisie, executerAction } from "./modele/executer.ts";
import { TYPES_EVT } from "./modele/historique.ts";
import {
  controlerRemise,
  erreursMiseHS,
  lignesPeriode,
  mettreHorsService,
  remettreEnService,
} from "./modele/hors-service.ts";
import { lignesIntervention, lignesSignalement } from "./modele/lignes.ts";
import { recapitulatif } from "./modele/messages.ts";
import { elementIntervention, projeter } from "./modele/projection.ts";
import { controlerRapport, enregistrerRapport, lignesRapport } from "./modele/rapport.ts";
import { brouillonsDe, devisCourant, horsService, intervention, modifiable } from "./modele/registre.ts";
import { erreursCreation } from "./modele/saisie-demande.ts";
import { ETAPES, etapeDe, FINAUX, PHASES, TON } from "./modele/statuts.ts";
import {
  compter,
  SUIVIS,
  signalementsEnAttente,
  signalementsSuivis,
  suiviSignalement,
} from "./modele/suivi-signalements.ts";
import { THEMES, themeDe } from "./modele/themes.ts";
import { verifier } from "./modele/verifier/verifier.ts";

/** Published rules and pages of the repairs. Keep those that nothing here calls: other scripts may call them. */
export const tableauTechnicien = () => ({
  verifier: (T?: DonneesTechnicien | null): true => verifier(T),
  modifiable,
  sectionsGerant,
  ouvrirSectionGerant,
  reprendreSectionGerant,
  compter,
  projeter,
  construire,
  horsService,
  signalementsEnAttente,
  signalementsSuivis,
  suiviSignalement,
  controlerDemande,
  creerDemande,
  intervention,
  lignesSignalement,
  lignesIntervention,
  noterRetour,
  elementIntervention,
  TON,
  SUIVIS,
  ORIGINE_SIGNALEMENT,
  erreursRapport,
  controlerRapport,
  enregistrerRapport,
  lignesRapport,
  rapportComplet,
  RESULTATS_TEST,
  erreursMiseHS,
  mettreHorsService,
  controlerRemise,
  remettreEnService,
  lignesPeriode,
  LIB_ETAT,
  filtrerEquipements,
  changerEtatEquipement,
  rattacherEquipement,
  lignesEquipement,
  evenements,
  lignesEvenement,
  construireHistorique,
  TYPES_EVT,
  ACTIONS,
  actionsPossibles,
  controlerSaisie,
  controlerAction,
  executerAction,
  recapitulatif,
  creerDemandeTechnicien,
  construireValidationAdmin,
  construireValidationGerant,
  construireInterventions,
  enregistrerCreation,
  erreursCreation,
  CREATEURS,
  brouillonsDe: (T: DonneesTechnicien, role: unknown): string[] =>
    brouillonsDe(T, role).map(({ ref }) => ref),
  THEMES,
  themeDe: (statut: Statut): string | undefined => themeDe(statut)?.id,
  enregistrerBrouillon,
  previsionDevis,
  montantLigne,
  recapDevis,
  lignesDevis,
  MODES,
  LIB_MODE,
  erreursNouvelleDemande,
  totauxDevis,
  erreursDevis,
  devisCourant,
  etapeDe,
  ETAPES,
  PHASES,
  STATUTS_OUVERTS: () =>
    (window.QUORVEL_TECHNICIEN?.statuts ?? []).filter((statut) => !FINAUX.includes(statut)),
});
