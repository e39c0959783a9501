import { herosDuJour } from "./heros.ts";
import { ARRIVEES, anneauChambres, DEPART_DEPASSE, DEPARTS, OCCUPATION, TOTAL_CHAMBRES } from "./partages.ts";
import type { ConfigTableau } from "./publie.ts";

/**
 * The reception's plain dashboard, shown only when `tableau-reception/ecrans/tableau.ts` fails to draw the real one.
 */
export const reception = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Réceptionniste", TOTAL_CHAMBRES),
  sections: [
    {
      type: "kpis",
      titre: "Aujourd’hui",
      icone: "graphique",
      elements: [
        ARRIVEES,
        DEPARTS,
        OCCUPATION,
        {
          source: "reception/tableau",
          tuile: "Disponibles",
          icone: "lit",
          etat: "accent",
          sous: { source: "reception/tableau", tuile: "En entretien", modele: "{v} en entretien" },
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "reception/nouvelle", icone: "formulaire", principal: true },
        { module: "reception/reservations", icone: "liste" },
        { module: "reception/occupations", icone: "lit" },
        { module: "reception/reference", icone: "oeil" },
        { module: "reception/clients", icone: "client" },
        { module: "reception/qr", icone: "absent" },
      ],
    },
    anneauChambres("État des chambres"),
    {
      type: "barres",
      titre: "Arrivées et départs du jour",
      icone: "graphique",
      elements: [
        { source: "gerant/indicateurs", tuile: "Arrivées", serie: 2 },
        { source: "gerant/indicateurs", tuile: "Départs", serie: 1 },
      ],
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        DEPART_DEPASSE,
        {
          source: "reception/reservations",
          element: "DEMO-R-1042 · CLIENT DÉMO A",
          etat: "info",
          icone: "arrivee",
        },
        { source: "technicien/hors-service", element: "Chambre 309", etat: "erreur" },
      ],
    },
  ],
});
