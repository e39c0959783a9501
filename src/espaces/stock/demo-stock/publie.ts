import type { ETATS_RAVITAILLEMENT } from "../tableau-stock/modele/vocabulaire.ts";
import type { ETATS_TRANSFERT } from "./donnees.ts";

export interface ArticleStock {
  ref: string;
  /** One of the stock's categories. */
  categorie: string;
  nom: string;
  /** Unit in the plural, such as "sacs". */
  unite: string;
  stock: number;
  /** The article is in alert at this quantity or below. */
  seuil: number;
  emplacement: string;
  /** Service that uses the article. */
  service: "Cuisine" | "Restaurant" | "Ménage";
  image: string;
}

type EtatTransfert = (typeof ETATS_TRANSFERT)[number];

type EtatRavitaillement = (typeof ETATS_RAVITAILLEMENT)[number];

interface Demande {
  ref: string;
  origine: string;
  destination: string;
  /** Articles and quantities; there is at least one. */
  lignes: [article: string, quantite: number][];
  /** "HH:MM" */
  heure: string;
  /** Set when the request was made because the stock was low. */
  alerte?: true;
}

/** A transfer or supply request that this application never changes. */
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
  /** State before this step; absent: the request is being created. */
  de?: EtatRavitaillement;
  vers: EtatRavitaillement;
  /** Quantity asked for, or received. */
  quantite?: number;
  /** Reference of the movement that a delivery has created. `reliquat`: quantity still expected after this delivery. */
  mouvement?: string;
  reliquat?: number;
  motif?: string;
  /** Quantity no longer expected after a cancellation. */
  reliquatAnnule?: number;
}

/** A supply request for one article, followed from its creation until it is received or cancelled. */
export interface DemandeRavitaillement extends Demande {
  type: "Ravitaillement";
  etat: EtatRavitaillement;
  date: string;
  par: string;
  role: RoleDemande;
  service: string;
  /** Quantity received so far. */
  recu: number;
  historique: EtapeDemande[];
  /** Why the request was cancelled. */
  motif?: string;
}

export type DemandeStock = DemandeSimple | DemandeRavitaillement;

export interface MouvementStock {
  ref: string;
  heure: string;
  type: "Entrée" | "Sortie";
  article: string;
  quantite: number;
  /** Supplier of what came in, or destination of what went out. */
  detail: string;
  /** Reference of the request that was received. `par`: who recorded it. */
  demande?: string;
  par?: string;
}

/** Data of the stock. The articles' quantities already include the day's movements. */
export interface DonneesStock {
  /** Name that signs what the storekeeper does. */
  gestionnaire: string;
  /** Categories of the articles, in the order shown. */
  categories: string[];
  articles: ArticleStock[];
  etatsTransfert: EtatTransfert[];
  /** Transfers and supply requests. New ones are added at the end. */
  transferts: DemandeStock[];
  /** Movements of the day. New ones are added at the end. */
  mouvements: MouvementStock[];
}

declare global {
  interface Window {
    QUORVEL_STOCK?: DonneesStock;
  }
}
