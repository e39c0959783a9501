import { commandes } from "./commandes.ts";
import { plats } from "./plats.ts";
import type { DonneesCuisine } from "./publie.ts";

export const ETATS_COMMANDE = ["En attente", "Livré non soldé", "Livré et soldé", "Soldé"] as const;
export const LIEUX = ["Table", "Chambre", "Directe"] as const;

export const donneesCuisine = (): DonneesCuisine => ({
  categories: ["Plats", "Accompagnements", "Desserts", "Boissons"],
  plats: plats(),
  etats: [...ETATS_COMMANDE],
  lieux: [...LIEUX],
  tables: [2, 4, 4, 6, 2, 4, 4, 6].map((places, rang) => ({
    numero: String(rang + 1),
    places,
    zone: rang < 6 ? "Salle" : "Terrasse",
  })),
  commandes: commandes(),
  generation: {
    jours: 365,
    base: {
      "poulet-braise": 5,
      attieke: 4,
      "poisson-grille": 3,
      omelette: 3,
      "jus-orange": 5,
      "gateau-maison": 2,
      "brochettes-boeuf": 3,
    },
    stockCible: 6,
    stockInitial: 8,
  },
});
