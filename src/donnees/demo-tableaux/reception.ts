import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const reception: ConfigTableau = {
  actif: true,
  heros: herosDuJour("Réceptionniste", {
    source: "reception/tableau",
    total: ["Occupées", "En entretien", "Disponibles", "Hors service"],
    modele: "{v} chambres",
  }),
  sections: [
    {
      type: "kpis",
      titre: "Aujourd’hui",
      icone: "graphique",
      elements: [
        { source: "gerant/indicateurs", tuile: "Arrivées", icone: "arrivee", etat: "succes" },
        { source: "gerant/indicateurs", tuile: "Départs", icone: "depart", etat: "avert" },
        {
          source: "gerant/indicateurs",
          tuile: "Taux d’occupation",
          icone: "lit",
          etat: "info",
          sous: { source: "reception/tableau", tuile: "Occupées", modele: "{v} chambres occupées" },
        },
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
    {
      type: "anneau",
      titre: "État des chambres",
      icone: "lit",
      source: "reception/tableau",
      tuiles: ["Occupées", "En entretien", "Disponibles", "Hors service"],
      unite: "chambres",
      centre: { source: "gerant/indicateurs", tuile: "Taux d’occupation", libelle: "Occupation" },
    },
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
        {
          source: "reception/occupations",
          element: "Chambre 207 · CLIENT DÉMO E",
          etat: "avert",
          lien: "#/e/reception/suivi-prioritaires",
          origine: "Réceptionniste › Prioritaires",
        },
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
};
