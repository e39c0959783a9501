import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

/** The storekeeper's plain dashboard, shown only when `tableau-stock/ecrans/tableau.ts` fails to draw the real one. */
export const stock = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Gestionnaire de stock", {
    source: "stock/tableau",
    tuile: "Articles",
    modele: "{v} articles",
  }),
  sections: [
    {
      type: "kpis",
      titre: "État du stock",
      icone: "stock",
      elements: [
        { source: "stock/tableau", tuile: "Articles", icone: "stock", etat: "info" },
        { source: "stock/tableau", tuile: "Stock critique", icone: "alerte", etat: "avert" },
        { source: "stock/tableau", tuile: "Rupture de stock", icone: "absent", etat: "erreur" },
        {
          compte: { source: "stock/transferts", etat: "En attente" },
          libelle: "Transferts en attente",
          icone: "liste",
          etat: "accent",
          sous: "Dans la liste des transferts",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "stock/articles", icone: "liste", principal: true },
        { module: "stock/entree", icone: "formulaire" },
        { module: "stock/transferts", icone: "depart" },
        { module: "stock/inventaire", icone: "formulaire" },
        { module: "stock/fournisseurs", icone: "client" },
      ],
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        { source: "stock/articles", element: "Huile 5 L", etat: "avert" },
        { source: "stock/transferts", element: "Demande DEMO-T-0045", etat: "info", icone: "depart" },
        { source: "menage/consommables", element: "Draps", etat: "avert" },
      ],
    },
  ],
});
