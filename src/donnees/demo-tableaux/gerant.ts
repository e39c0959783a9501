import { herosDuJour } from "./heros.ts";
import {
  ARRIVEES,
  anneauChambres,
  CREANCES,
  DEPART_DEPASSE,
  DEPARTS,
  ETAT_CAISSE,
  IMPAYE,
  OCCUPATION,
  TOTAL_CHAMBRES,
} from "./partages.ts";
import type { ConfigTableau } from "./publie.ts";

/** The manager's plain dashboard, shown only when `gerant/accueil/accueil.ts` fails to draw the real one. */
export const gerant = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Gérant", TOTAL_CHAMBRES),
  sections: [
    {
      type: "kpis",
      titre: "Exploitation du jour",
      icone: "graphique",
      elements: [
        OCCUPATION,
        { source: "gerant/indicateurs", tuile: "Recette du jour", icone: "billet", etat: "accent" },
        ARRIVEES,
        DEPARTS,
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
        ETAT_CAISSE,
        CREANCES,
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
    anneauChambres("Répartition des chambres"),
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        IMPAYE,
        { source: "cuisine/ruptures", element: "Brochettes de bœuf", etat: "erreur" },
        { source: "stock/articles", element: "Huile 5 L", etat: "avert" },
        DEPART_DEPASSE,
      ],
    },
  ],
});
