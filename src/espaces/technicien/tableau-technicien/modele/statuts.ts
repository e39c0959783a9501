import type { Ton } from "../../../../commun/espaces/catalogue.ts";
import type { Statut } from "../../demo-technicien/publie.ts";

export const BROUILLON = "Brouillon";
export const A_CONFIRMER = "Demande à confirmer";
export const A_VALIDER = "Demande à valider";
export const VALIDEE = "Dépannage validé — devis à établir";
export const DEVIS_PREP = "Devis en préparation";
export const DEVIS_SOUMIS = "Devis soumis";
export const DEVIS_ATTENTE = "Devis en attente de décision";
export const DEVIS_REFUSE = "Devis refusé — correction requise";
export const DEVIS_APPROUVE = "Devis approuvé — travaux à démarrer";
export const EN_COURS = "Travaux en cours";
export const ATTENTE = "En attente de pièce";
export const TERMINE_TECH = "Fin des travaux déclarée";
export const CLOTURE_REFUSEE = "Clôture refusée — reprise nécessaire";
export const CLOTURE = "Clôturée";
export const REFUSEE = "Demande refusée";

export const TON: Readonly<Record<Statut, Ton>> = {
  [BROUILLON]: "neutre",
  [A_CONFIRMER]: "attente",
  [A_VALIDER]: "attente",
  [VALIDEE]: "actif",
  [DEVIS_PREP]: "attente",
  [DEVIS_SOUMIS]: "attente",
  [DEVIS_ATTENTE]: "attente",
  [DEVIS_REFUSE]: "alerte",
  [DEVIS_APPROUVE]: "actif",
  [EN_COURS]: "actif",
  [ATTENTE]: "alerte",
  [TERMINE_TECH]: "attente",
  [CLOTURE_REFUSEE]: "alerte",
  [CLOTURE]: "ok",
  [REFUSEE]: "neutre",
};

type Groupe = readonly Statut[];

/** Nothing more can be done. */
export const FINAUX: Groupe = [CLOTURE, REFUSEE];
/** Without a quote; every other status has one. */
export const AVANT_DEVIS: Groupe = [BROUILLON, A_CONFIRMER, A_VALIDER, VALIDEE, REFUSEE];
/** Nobody is assigned yet. */
export const SANS_TECHNICIEN: Groupe = [BROUILLON, A_CONFIRMER, A_VALIDER, REFUSEE];
/** The works have begun. */
export const DEMARRES: Groupe = [EN_COURS, ATTENTE, TERMINE_TECH, CLOTURE_REFUSEE, CLOTURE];
/** The administrator and the manager have approved the last quote. */
export const APPROUVES: Groupe = [DEVIS_APPROUVE, ...DEMARRES];

export const ETAPES: readonly string[] = [
  "Demande",
  "Devis",
  "Validation du devis",
  "Travaux",
  "Fin déclarée",
  "Clôture",
];

const ETAPE_DE: readonly Groupe[] = [
  [BROUILLON, A_CONFIRMER, A_VALIDER, REFUSEE],
  [VALIDEE, DEVIS_PREP, DEVIS_REFUSE],
  [DEVIS_SOUMIS, DEVIS_ATTENTE],
  [DEVIS_APPROUVE, EN_COURS, ATTENTE, CLOTURE_REFUSEE],
  [TERMINE_TECH],
  [CLOTURE],
];

/** Position of a status among the steps. */
export const etapeDe = (statut: Statut): number => ETAPE_DE.findIndex((groupe) => groupe.includes(statut));

export const PHASES: readonly (readonly [libelle: string, statuts: Groupe])[] = [
  ["Demandes à confirmer ou valider", [A_CONFIRMER, A_VALIDER]],
  ["Devis", [VALIDEE, DEVIS_PREP, DEVIS_SOUMIS, DEVIS_ATTENTE, DEVIS_REFUSE]],
  ["Travaux", [DEVIS_APPROUVE, EN_COURS, ATTENTE, CLOTURE_REFUSEE]],
  ["Confirmation du gérant", [TERMINE_TECH]],
  ["Clôturées", [CLOTURE]],
  ["Refusées", [REFUSEE]],
];

/** Whose turn it is while the technician can only wait. */
export const ATTENTES: Readonly<Partial<Record<Statut, string>>> = {
  [A_CONFIRMER]: "Confirmation de la demande par le gérant.",
  [A_VALIDER]: "Validation de la demande par l’administrateur.",
  [DEVIS_SOUMIS]: "Décision de l’administrateur sur le devis.",
  [DEVIS_ATTENTE]: "Autorisation des travaux par le gérant.",
  [TERMINE_TECH]: "Confirmation de la fin des travaux par le gérant.",
};
