import type { ETATS_COMMANDE, LIEUX } from "./donnees.ts";

export interface Plat {
  /** Unique within the menu. */
  id: string;
  /** One of the menu's categories. */
  categorie: string;
  nom: string;
  /** Whole francs for one portion: `prix` is its selling price, `cout` what it costs the hotel. */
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
  /** Number of the table or of the room. */
  numero?: string;
  /** "À emporter" for a takeaway ordered from "Mon espace". */
  mode?: string;
}

export interface CommandeCuisine {
  ref: string;
  /** "HH:MM" */
  heure: string;
  lieu: LieuLivraison;
  lignes: [plat: string, quantite: number][];
  etat: EtatCommande;
  /** "Client" for an order placed from "Mon espace". */
  origine?: string;
  /** Reference of the guest's stay, when the order goes to a room. */
  sejour?: string | null;
  /** In days from today. Absent: today. */
  jour?: number;
}

export interface TableRestaurant {
  numero: string;
  places: number;
  zone: "Salle" | "Terrasse";
}

/** Settings from which the sales and the stock of the past year are generated. */
interface ParametresGeneration {
  /** Number of days to generate, today included. */
  jours: number;
  /** Portions of each dish sold on an ordinary day (± 2). */
  base: Readonly<Record<string, number>>;
  /**
   * Portions of each dish in stock. `stockCible`: wanted each morning (± 1). `stockInitial`: there on the first day.
   */
  stockCible: number;
  stockInitial: number;
}

export interface DonneesCuisine {
  /** Categories of dishes, in the order of the menu. */
  categories: string[];
  plats: Plat[];
  etats: EtatCommande[];
  lieux: TypeLieu[];
  tables: TableRestaurant[];
  /** The day's orders, oldest first. */
  commandes: CommandeCuisine[];
  generation: ParametresGeneration;
}

declare global {
  interface Window {
    QUORVEL_CUISINE?: DonneesCuisine;
  }
}
