import type { ETATS_COMMANDE, LIEUX } from "./donnees.ts";

export interface Plat {
  /** Unique within the menu. */
  id: string;
  /** One of the menu's categories. */
  categorie: string;
  nom: string;
  /** Whole francs for one portion: what it is sold at, and what it costs. */
  prix: number;
  cout: number;
  allergenes: string;
  image: string;
  /** Unavailable today. */
  rupture?: boolean;
}

export type EtatCommande = (typeof ETATS_COMMANDE)[number];

type TypeLieu = (typeof LIEUX)[number];

/** Where an order is served: at a table, in a room, or taken at the counter. */
export interface LieuLivraison {
  type: TypeLieu;
  /** Of the table or of the room. */
  numero?: string;
  /** "À emporter" */
  mode?: string;
}

export interface CommandeCuisine {
  ref: string;
  /** "HH:MM" */
  heure: string;
  lieu: LieuLivraison;
  lignes: [plat: string, quantite: number][];
  etat: EtatCommande;
  /** "Client" for an order placed from the personal space. */
  origine?: string;
  /** The stay whose room it goes to. */
  sejour?: string | null;
  /** Days from today; absent: today. */
  jour?: number;
}

export interface TableRestaurant {
  numero: string;
  places: number;
  zone: "Salle" | "Terrasse";
}

/** What the sales of the past year are made from. */
interface ParametresGeneration {
  /** Today included. */
  jours: number;
  /** Portions of each dish on an ordinary day. */
  base: Readonly<Record<string, number>>;
  /** Portions in stock: aimed at each morning, and held on the first day. */
  stockCible: number;
  stockInitial: number;
}

export interface DonneesCuisine {
  /** In the order of the menu, like the dishes. */
  categories: string[];
  plats: Plat[];
  etats: EtatCommande[];
  lieux: TypeLieu[];
  tables: TableRestaurant[];
  /** Sold today, in the order in which they came. */
  commandes: CommandeCuisine[];
  generation: ParametresGeneration;
}

declare global {
  interface Window {
    QUORVEL_CUISINE?: DonneesCuisine;
  }
}
