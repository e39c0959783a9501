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

export const ETAPES: readonly string[] = [
  "Demande",
  "Devis",
  "Validation du devis",
  "Travaux",
  "Fin déclarée",
  "Clôture",
];

/** Bars of the chart on the technician's home page. */
const NOMS_PHASES = [
  "Demandes à confirmer ou valider",
  "Devis",
  "Travaux",
  "Confirmation du gérant",
  "Clôturées",
  "Refusées",
] as const;

/** Tabs of the page that lists the repairs. */
export type Onglet = "attente" | "confirme" | "valide" | "en-cours" | "termine";

interface Place {
  /** Index in `ETAPES`. */
  etape: number;
  /** null: a draft, which has no phase and no tab. */
  phase: (typeof NOMS_PHASES)[number] | null;
  onglet: Onglet | null;
  /** Stage reached, after all those before it in this list. "accord": the quote has both approvals. */
  stade: "demande" | "technicien" | "devis" | "accord" | "travaux";
}

/** Step, phase and tab of each status. The lists of statuses below are all made from this table. */
export const PLACES: Readonly<Record<Statut, Place>> = {
  [BROUILLON]: { etape: 0, phase: null, onglet: null, stade: "demande" },
  [A_CONFIRMER]: { etape: 0, phase: "Demandes à confirmer ou valider", onglet: "attente", stade: "demande" },
  [A_VALIDER]: { etape: 0, phase: "Demandes à confirmer ou valider", onglet: "confirme", stade: "demande" },
  [VALIDEE]: { etape: 1, phase: "Devis", onglet: "valide", stade: "technicien" },
  [DEVIS_PREP]: { etape: 1, phase: "Devis", onglet: "valide", stade: "devis" },
  [DEVIS_SOUMIS]: { etape: 2, phase: "Devis", onglet: "valide", stade: "devis" },
  [DEVIS_ATTENTE]: { etape: 2, phase: "Devis", onglet: "valide", stade: "devis" },
  [DEVIS_REFUSE]: { etape: 1, phase: "Devis", onglet: "valide", stade: "devis" },
  [DEVIS_APPROUVE]: { etape: 3, phase: "Travaux", onglet: "valide", stade: "accord" },
  [EN_COURS]: { etape: 3, phase: "Travaux", onglet: "en-cours", stade: "travaux" },
  [ATTENTE]: { etape: 3, phase: "Travaux", onglet: "en-cours", stade: "travaux" },
  [TERMINE_TECH]: { etape: 4, phase: "Confirmation du gérant", onglet: "termine", stade: "travaux" },
  [CLOTURE_REFUSEE]: { etape: 3, phase: "Travaux", onglet: "en-cours", stade: "travaux" },
  [CLOTURE]: { etape: 5, phase: "Clôturées", onglet: "termine", stade: "travaux" },
  [REFUSEE]: { etape: 0, phase: "Refusées", onglet: "termine", stade: "demande" },
};

type Groupe = readonly Statut[];

const STATUTS = Object.keys(PLACES).filter((statut): statut is Statut => statut in PLACES);

const dont = <C extends keyof Place>(cle: C, ...valeurs: readonly Place[C][]): Groupe =>
  STATUTS.filter((statut) => valeurs.includes(PLACES[statut][cle]));

/** Statuses in which nothing more can be done. */
export const FINAUX = dont("phase", "Clôturées", "Refusées");
/** Statuses in which a repair has no quote; in all others it has one. */
export const AVANT_DEVIS = dont("stade", "demande", "technicien");
/** Statuses in which no technician is assigned. */
export const SANS_TECHNICIEN = dont("stade", "demande");
/** Statuses to which an action on the quote leads. In the history, the event of this action names the quote. */
export const SUR_DEVIS = dont("stade", "devis", "accord");
/** Statuses in which the works have begun. */
export const DEMARRES = dont("stade", "travaux");
/** Statuses in which the administrator and the manager have both approved the last quote. */
export const APPROUVES = dont("stade", "accord", "travaux");

/** Index in `ETAPES` of a status's step. */
export const etapeDe = (statut: Statut): number => PLACES[statut].etape;

export const PHASES = NOMS_PHASES.map((nom) => [nom, dont("phase", nom)] as const);
