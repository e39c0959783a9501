import { articles } from "./articles.ts";
import { mouvements, transferts } from "./journee.ts";
import type { DonneesStock } from "./publie.ts";

export const ETATS_TRANSFERT = ["En attente", "Expédié", "Reçu"] as const;

export const donneesStock = (): DonneesStock => ({
  gestionnaire: "GESTIONNAIRE DÉMO",
  categories: ["Épicerie", "Produits frais", "Boissons", "Produits d’entretien", "Linge"],
  articles: articles(),
  etatsTransfert: [...ETATS_TRANSFERT],
  transferts: transferts(),
  mouvements: mouvements(),
});
