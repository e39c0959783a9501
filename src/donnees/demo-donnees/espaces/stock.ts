import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const stock = (): Espace<"stock"> => ({
  id: "stock",
  nom: "Gestionnaire de stock",
  initiales: "GS",
  couleur: "#3d5a80",
  description: "Articles, mouvements, transferts et fournisseurs.",
  modules: [
    {
      id: "tableau",
      nom: "Tableau de bord stock",
      type: "indicateurs",
      tuiles: [
        { libelle: "Articles", valeur: "106" },
        { libelle: "Stock critique", valeur: "4" },
        { libelle: "Rupture de stock", valeur: "1" },
      ],
    },
    {
      id: "articles",
      nom: "Articles",
      type: "liste",
      recherche: true,
      actions: ["Voir les mouvements"],
      elements: [
        {
          titre: "ART-DEMO-001 · Riz 25 kg",
          sous: "Magasin central · 14 sacs",
          etat: "Disponible",
          ton: "actif",
        },
        {
          titre: "ART-DEMO-002 · Huile 5 L",
          sous: "Magasin central · 2 bidons",
          etat: "Critique",
          ton: "alerte",
        },
      ],
    },
    {
      id: "entree",
      nom: "Entrée de stock",
      type: "formulaire",
      champs: [
        { nom: "Article", type: "texte" },
        { nom: "Quantité", type: "nombre" },
        { nom: "Fournisseur", type: "choix", options: ["FOURNISSEUR DÉMO 1", "FOURNISSEUR DÉMO 2"] },
      ],
      action: "Enregistrer l’entrée",
    },
    {
      id: "transferts",
      nom: "Transferts et ravitaillement",
      type: "liste",
      actions: ["Voir le détail"],
      elements: [
        {
          titre: "Demande DEMO-T-0045",
          sous: "Central → Cuisine · 6 articles",
          etat: "En attente",
          ton: "attente",
          actions: ["Voir le détail", "Accepter", "Refuser", "Annuler"],
        },
        {
          titre: "Demande DEMO-T-0044",
          sous: "Central → Ménage · 3 articles · réception par le service ménage",
          etat: "Expédié",
          ton: "actif",
          actions: ["Voir le détail"],
        },
      ],
    },
    {
      id: "fournisseurs",
      nom: "Fournisseurs",
      type: "liste",
      actions: ["Ouvrir"],
      elements: [
        { titre: "FOURNISSEUR DÉMO 1", sous: "99 00 00 00 21", etat: "Actif", ton: "actif" },
        { titre: "FOURNISSEUR DÉMO 2", sous: "99 00 00 00 22", etat: "Actif", ton: "actif" },
      ],
    },
    {
      id: "inventaire",
      nom: "Inventaire",
      type: "formulaire",
      champs: [
        { nom: "Article", type: "texte" },
        { nom: "Quantité comptée", type: "nombre" },
      ],
      action: "Enregistrer le comptage",
    },
  ],
});
