import { articles } from "./articles.ts";
import { mouvements, transferts } from "./journee.ts";
import type { DonneesStock } from "./publie.ts";

export const donneesStock = (): DonneesStock => ({
  gestionnaire: "GESTIONNAIRE DÉMO",
  categories: ["Épicerie", "Produits frais", "Boissons", "Produits d’entretien", "Linge"],
  articles: articles(),
  etatsTransfert: ["En attente", "Expédié", "Reçu"],
  transferts: transferts(),
  mouvements: mouvements(),
});
