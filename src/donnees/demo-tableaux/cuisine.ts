import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const cuisine = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Cuisinier", {
    source: "cuisine/kds",
    compte: true,
    modele: "{v} commandes dans la file",
  }),
  sections: [
    {
      type: "kpis",
      titre: "File de commandes",
      icone: "cuisine",
      elements: [
        {
          compte: { source: "cuisine/kds", etat: "EN_ATTENTE" },
          libelle: "En attente",
          icone: "liste",
          etat: "avert",
          sous: "Commande à préparer",
        },
        {
          compte: { source: "cuisine/kds", etat: "EN_PREPARATION" },
          libelle: "En préparation",
          icone: "cuisine",
          etat: "info",
          sous: "Commande en cours",
        },
        {
          compte: { source: "cuisine/kds", etat: "PRETE" },
          libelle: "Prêtes à servir",
          icone: "depart",
          etat: "succes",
          sous: "Commande prête",
        },
        {
          compte: { source: "cuisine/ruptures" },
          libelle: "Ruptures",
          icone: "alerte",
          etat: "erreur",
          sous: "Plat signalé en rupture",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "cuisine/recettes", icone: "liste", principal: true },
        { module: "cuisine/ruptures", icone: "alerte" },
        { module: "cuisine/articles", icone: "stock" },
        { module: "cuisine/ventes", icone: "graphique" },
        { module: "cuisine/journal", icone: "billet" },
        { module: "cuisine/commandes", icone: "liste" },
      ],
    },
    {
      type: "fileCuisine",
      titre: "Commandes à préparer",
      icone: "cuisine",
      source: "cuisine/kds",
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        { source: "cuisine/ruptures", element: "Brochettes de bœuf", etat: "erreur" },
        { source: "cuisine/kds", commande: "Table 4 · DEMO-C-301", etat: "avert", icone: "liste" },
        { source: "cuisine/recettes", element: "Gâteau maison", etat: "info", icone: "info" },
      ],
    },
    {
      type: "service",
      titre: "Service en salle",
      icone: "depart",
      acces: [{ module: "cuisine/kds", libelle: "Commandes prêtes à servir", icone: "depart", ancre: true }],
      planTables: true,
      indisponibles: [],
      note: "Plan des tables de démonstration : occupation calculée à partir des commandes servies à table non soldées. La prise de commande en salle et la caisse restaurant se font sur QUORVEL PC.",
    },
  ],
});
