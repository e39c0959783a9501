import { liste, nombre, objet, parmi, texte } from "../lecture.ts";
import { lireEtat, parCode } from "./etat.ts";

const STATUTS = [
  "ENREGISTREE",
  "ENVOYEE_CUISINE",
  "EN_ATTENTE",
  "EN_PREPARATION",
  "CONTROLE_QUALITE",
  "PRETE",
  "SERVIE",
  "PAYEE",
  "PARTIELLEMENT_PAYEE",
  "ANNULEE",
] as const;
export type StatutCommande = (typeof STATUTS)[number];

/** Where an order is served: in the guest's room, at a table, or taken away. */
const MODES = ["CHAMBRE", "TABLE", "EMPORTER"] as const;
export type ModeCommande = (typeof MODES)[number];

/** A restaurant order of the traveller. */
export interface CommandeRestaurant {
  reference: string;
  /** A `StatutCommande`, or the name of a newer status. */
  statut: string;
  mode: ModeCommande;
  /** Number of the room or of the table. */
  lieu: string;
  /** `date` is an ISO calendar date, `heure` a time such as "14:05". */
  date: string;
  heure: string;
  lignes: { quantite: number; nom: string }[];
  total: number;
  etablissement: { code: string; nom: string };
}

/** How far an order is. 0: received; 1: in the kitchen; 2: ready or later; -1: cancelled. */
export type Etape = -1 | 0 | 1 | 2;

export interface EtatCommande {
  libelle: string;
  classe: "attente" | "prepa" | "ok" | "neutre";
  etape: Etape;
}

// `@__PURE__` lets the build leave this table out of the scripts that don't use it.
const ETATS = /* @__PURE__ */ parCode<StatutCommande, EtatCommande>({
  ENREGISTREE: { libelle: "Enregistrée", classe: "attente", etape: 0 },
  ENVOYEE_CUISINE: { libelle: "En attente", classe: "attente", etape: 0 },
  EN_ATTENTE: { libelle: "En attente", classe: "attente", etape: 0 },
  EN_PREPARATION: { libelle: "En préparation", classe: "prepa", etape: 1 },
  CONTROLE_QUALITE: { libelle: "En préparation", classe: "prepa", etape: 1 },
  PRETE: { libelle: "Prête", classe: "ok", etape: 2 },
  SERVIE: { libelle: "Servie", classe: "ok", etape: 2 },
  PAYEE: { libelle: "Payée", classe: "ok", etape: 2 },
  PARTIELLEMENT_PAYEE: { libelle: "Payée en partie", classe: "ok", etape: 2 },
  ANNULEE: { libelle: "Annulée", classe: "neutre", etape: -1 },
});

export const etatCommande = (statut: string): EtatCommande =>
  ETATS.get(statut) ?? { libelle: statut, classe: "neutre", etape: 0 };

export const lireMode = (valeur: unknown): ModeCommande => parmi(valeur, MODES, "EMPORTER");

export function lireCommande(valeur: unknown): CommandeRestaurant {
  const lu = objet(valeur);
  return {
    reference: texte(lu.reference),
    statut: lireEtat(lu, "statut", STATUTS),
    mode: lireMode(lu.mode),
    lieu: texte(lu.lieu),
    date: texte(lu.date),
    heure: texte(lu.heure),
    lignes: liste(lu.lignes, (element) => {
      const ligne = objet(element);
      return { quantite: nombre(ligne.quantite) ?? 0, nom: texte(ligne.nom) };
    }),
    total: nombre(lu.total) ?? 0,
    etablissement: { code: texte(objet(lu.etablissement).code), nom: texte(objet(lu.etablissement).nom) },
  };
}

/** Reads the orders of an answer; null: the answer holds no list. */
export function lireCommandes(valeur: unknown): CommandeRestaurant[] | null {
  const { commandes } = objet(valeur);
  return Array.isArray(commandes) ? liste(commandes, lireCommande) : null;
}

export interface ChiffresCommandes {
  nombre: number;
  /** Whole francs. */
  total: number;
  enCours: number;
}

/** Counts the orders and adds up their amounts. Cancelled ones don't count. */
export function chiffresCommandes(commandes: readonly CommandeRestaurant[]): ChiffresCommandes {
  const faites = commandes.filter(({ statut }) => statut !== "ANNULEE");
  const enCours = commandes.filter(({ statut }) => {
    const etape = ETATS.get(statut)?.etape;
    return etape === 0 || etape === 1;
  });
  return {
    nombre: faites.length,
    total: faites.reduce((somme, { total }) => somme + total, 0),
    enCours: enCours.length,
  };
}
