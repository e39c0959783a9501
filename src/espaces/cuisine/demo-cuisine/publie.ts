export interface Plat {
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

/** Where an order is served: at a table, in a room, or taken at the counter. */
export interface LieuLivraison {
  type: "Table" | "Chambre" | "Directe";
  /** Of the table or of the room. */
  numero?: string;
  /** "À emporter" */
  mode?: string;
}

export type EtatCommande = "En attente" | "Livré non soldé" | "Livré et soldé" | "Soldé";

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
}

export interface DonneesCuisine {
  /** In the order of the menu, like the dishes. */
  categories: string[];
  plats: Plat[];
  /** Sold today, oldest first. */
  commandes: CommandeCuisine[];
}

declare global {
  interface Window {
    QUORVEL_CUISINE?: DonneesCuisine;
  }
}
