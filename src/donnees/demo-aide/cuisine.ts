import type { AideEspace } from "./publie.ts";

export const cuisine = (): AideEspace<"cuisine"> => ({
  espace:
    "Espace du cuisinier : file des commandes (écran cuisine), menu et recettes avec leurs allergènes, ruptures.",
  modules: {
    "cuisine/kds":
      "Tableau de bord du cuisinier : la file de commandes, les ruptures, les accès rapides et les points d’attention. Touchez une commande pour son étape suivante : « Préparer », « Contrôle qualité », « Tout prêt », puis « Servi ». Une rupture se signale sur une commande en attente ou en préparation. « Service en salle » mène aux commandes prêtes à servir et au plan des tables, occupées ou libres selon les commandes non soldées.",
    "cuisine/recettes":
      "Les plats du menu, un par ligne : image, nom, prix, allergènes et disponibilité. La recherche rapide filtre la liste. Touchez un plat pour ouvrir sa fiche.",
    "cuisine/ruptures":
      "Plats en rupture, faute de stock suffisant. Touchez un plat pour sa fiche et pour signaler une rupture.",
    "cuisine/articles":
      "Les articles en stock pour la cuisine, un par ligne : image, nom, quantité et état, disponible ou critique. Touchez un article pour ouvrir sa fiche. Les données sont fictives et en lecture seule.",
    "cuisine/ventes":
      "Les plats vendus entre deux dates, aujourd’hui pour commencer : portions, montant et marge de chaque plat.",
    "cuisine/journal":
      "Le journal de vente d’une journée, plat par plat : stock de début, quantité vendue, quantité ravitaillée, marge et stock de fin, en quantités et en montants.",
    "cuisine/commandes":
      "Les commandes vendues du jour, avec leur état (en attente, livrée non soldée, livrée et soldée, soldée) et leur lieu (table, chambre ou vente directe).",
  },
  champs: {},
});
