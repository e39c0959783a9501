import type { ETATS_RAVITAILLEMENT } from "../tableau-stock/modele/mots.ts";
import type { ETATS_TRANSFERT } from "./donnees.ts";

export interface ArticleStock {
  ref: string;
  /** One of the stock's categories. */
  categorie: string;
  nom: string;
  /** In the plural, as it follows a quantity: "sacs". */
  unite: string;
  stock: number;
  /** At or below it the article is in alert. */
  seuil: number;
  emplacement: string;
  /** Who uses it. */
  service: "Cuisine" | "Restaurant" | "Ménage";
  image: string;
}

type EtatTransfert = (typeof ETATS_TRANSFERT)[number];

type EtatRavitaillement = (typeof ETATS_RAVITAILLEMENT)[number];

interface Demande {
  ref: string;
  origine: string;
  destination: string;
  /** At least one. */
  lignes: [article: string, quantite: number][];
  /** "HH:MM" */
  heure: string;
  /** Raised from an alert. */
  alerte?: true;
}

/** What moves within the hotel: nothing on the phone changes it. */
interface DemandeSimple extends Demande {
  type: "Transfert" | "Ravitaillement";
  etat: EtatTransfert | EtatRavitaillement;
  recu?: never;
}

export type RoleDemande = "gestionnaire" | "gerant";

/** A step in the life of a supply request. */
export interface EtapeDemande {
  date: string;
  heure: string;
  par: string;
  role: RoleDemande;
  action: "Création" | "Prise en charge" | "Réception partielle" | "Réception" | "Annulation";
  /** Absent when it is created. */
  de?: EtatRavitaillement;
  vers: EtatRavitaillement;
  /** Asked for, or received. */
  quantite?: number;
  /** The entry that a receipt made, and what is still to come after it. */
  mouvement?: string;
  reliquat?: number;
  motif?: string;
  /** What is no longer expected. */
  reliquatAnnule?: number;
}

/** A supply request for one article, followed from its creation to its last receipt. */
export interface DemandeRavitaillement extends Demande {
  type: "Ravitaillement";
  etat: EtatRavitaillement;
  date: string;
  par: string;
  role: RoleDemande;
  service: string;
  /** So far. */
  recu: number;
  historique: EtapeDemande[];
  /** Why it was cancelled. */
  motif?: string;
}

export type DemandeStock = DemandeSimple | DemandeRavitaillement;

export interface MouvementStock {
  ref: string;
  heure: string;
  type: "Entrée" | "Sortie";
  article: string;
  quantite: number;
  /** From whom, or to whom. */
  detail: string;
  /** The request that a receipt answers, and who recorded it. */
  demande?: string;
  par?: string;
}

/** Quantities are those of now, after the movements of the day. */
export interface DonneesStock {
  /** Signs what the storekeeper does. */
  gestionnaire: string;
  /** Of the articles, in their order. */
  categories: string[];
  articles: ArticleStock[];
  etatsTransfert: EtatTransfert[];
  /** Transfers and supply requests, in the order in which they were made. */
  transferts: DemandeStock[];
  /** Of the day, in their order. */
  mouvements: MouvementStock[];
}

declare global {
  interface Window {
    QUORVEL_STOCK?: DonneesStock;
  }
}
