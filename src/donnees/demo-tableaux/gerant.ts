import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const gerant: ConfigTableau = {
  actif: true,
  heros: herosDuJour("Gérant", {
    source: "reception/tableau",
    total: ["Occupées", "En entretien", "Disponibles", "Hors service"],
    modele: "{v} chambres",
  }),
  sections: [
    {
      type: "kpis",
      titre: "Exploitation du jour",
      icone: "graphique",
      elements: [
        {
          source: "gerant/indicateurs",
          tuile: "Taux d’occupation",
          icone: "lit",
          etat: "info",
          sous: { source: "reception/tableau", tuile: "Occupées", modele: "{v} chambres occupées" },
        },
        { source: "gerant/indicateurs", tuile: "Recette du jour", icone: "billet", etat: "accent" },
        { source: "gerant/indicateurs", tuile: "Arrivées", icone: "arrivee", etat: "succes" },
        { source: "gerant/indicateurs", tuile: "Départs", icone: "depart", etat: "avert" },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "gerant/finances", icone: "billet", principal: true },
        { module: "gerant/tarifs", icone: "liste" },
        { module: "gerant/assistant", icone: "assistant" },
        { module: "reception/tableau", icone: "reception" },
        { module: "caisse/session", icone: "caisse" },
        { module: "stock/tableau", icone: "stock" },
        { module: "gouvernante/rapport", icone: "gouvernante" },
        { module: "cuisine/kds", icone: "cuisine" },
      ],
    },
    {
      type: "kpis",
      titre: "Services",
      icone: "gerant",
      elements: [
        {
          source: "caisse/session",
          tuile: "État",
          libelle: "État de la caisse",
          icone: "caisse",
          etat: "succes",
          sous: { source: "caisse/session", tuile: "Journée", modele: "Journée : {v}" },
        },
        {
          source: "gerant/finances",
          tuile: "Créances clients",
          icone: "billet",
          etat: "avert",
          sousCompte: { liste: "caisse/creances", modele: "{n} dossiers" },
        },
        {
          source: "stock/tableau",
          tuile: "Stock critique",
          icone: "stock",
          etat: "avert",
          sous: { source: "stock/tableau", tuile: "Rupture de stock", modele: "Rupture de stock : {v}" },
        },
        {
          source: "gouvernante/rapport",
          tuile: "Restantes",
          libelle: "Entretien : chambres restantes",
          icone: "menage",
          etat: "info",
          sous: "Rapport d’entretien",
        },
      ],
    },
    {
      type: "kpis",
      titre: "Finances — période non précisée",
      icone: "billet",
      elements: [
        {
          source: "gerant/finances",
          tuile: "Encaissements",
          icone: "billet",
          etat: "info",
          sous: "Période non précisée dans les données",
        },
        {
          source: "gerant/finances",
          tuile: "Dépenses",
          icone: "billet",
          sous: "Période non précisée dans les données",
        },
      ],
    },
    {
      type: "anneau",
      titre: "Répartition des chambres",
      icone: "lit",
      source: "reception/tableau",
      tuiles: ["Occupées", "En entretien", "Disponibles", "Hors service"],
      unite: "chambres",
      centre: { source: "gerant/indicateurs", tuile: "Taux d’occupation", libelle: "Occupation" },
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        { source: "caisse/creances", element: "DEMO-S-0890 · CLIENT DÉMO G", etat: "erreur" },
        { source: "cuisine/ruptures", element: "Brochettes de bœuf", etat: "erreur" },
        { source: "stock/articles", element: "Huile 5 L", etat: "avert" },
        {
          source: "reception/occupations",
          element: "Chambre 207 · CLIENT DÉMO E",
          etat: "avert",
          lien: "#/e/reception/suivi-prioritaires",
          origine: "Réceptionniste › Prioritaires",
        },
      ],
    },
  ],
};
