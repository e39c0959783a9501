import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const technicien = (): ConfigTableau => ({
  actif: false,
  heros: herosDuJour("Technicien", {
    source: "reception/tableau",
    tuile: "Hors service",
    modele: "Hors service : {v}",
  }),
  sections: [
    {
      type: "kpis",
      titre: "Chambres et dépannages",
      icone: "technicien",
      elements: [
        {
          source: "reception/tableau",
          tuile: "Hors service",
          libelle: "Chambres hors service",
          icone: "technicien",
          etat: "erreur",
          sous: "Tableau de bord hébergement",
        },
        {
          indisponible: true,
          libelle: "Demandes de dépannage",
          icone: "liste",
          sous: "Module de maintenance absent de QUORVEL",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "technicien/interventions", icone: "absent" },
        { module: "reception/tableau", icone: "lit" },
      ],
    },
    {
      type: "listeModule",
      titre: "Chambres hors service",
      icone: "technicien",
      source: "technicien/hors-service",
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [{ source: "technicien/hors-service", element: "Chambre 309", etat: "erreur" }],
    },
  ],
});
