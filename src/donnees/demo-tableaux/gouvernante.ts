import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const gouvernante = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Gouvernante", {
    source: "gouvernante/rapport",
    total: ["Nettoyées", "En cours", "Restantes"],
    modele: "{v} chambres au programme",
  }),
  sections: [
    {
      type: "kpis",
      titre: "Rapport d’entretien",
      icone: "gouvernante",
      elements: [
        { source: "gouvernante/rapport", tuile: "Nettoyées", icone: "menage", etat: "succes" },
        { source: "gouvernante/rapport", tuile: "En cours", icone: "menage", etat: "info" },
        { source: "gouvernante/rapport", tuile: "Restantes", icone: "liste", etat: "avert" },
        {
          compte: { source: "gouvernante/programme" },
          libelle: "Zones au programme",
          icone: "gouvernante",
          etat: "accent",
          sous: "Programme d’entretien",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "gouvernante/programme", icone: "liste", principal: true },
        { module: "gouvernante/attribution", icone: "formulaire" },
        { module: "gouvernante/zones", icone: "gouvernante" },
        { module: "gouvernante/inspection", icone: "menage" },
      ],
    },
    {
      type: "anneau",
      titre: "Avancement de l’entretien",
      icone: "graphique",
      source: "gouvernante/rapport",
      tuiles: ["Nettoyées", "En cours", "Restantes"],
      unite: "chambres",
      series: [2, 4, 1],
      libelleCentre: "Chambres",
    },
    {
      type: "barresListe",
      titre: "Chambres au programme par zone",
      icone: "gouvernante",
      liste: "gouvernante/programme",
      motif: /(\d+) chambres/,
      motifDetail: /(\d+) agents?/,
      unite: "chambres",
      complete: { source: "gouvernante/rapport", tuiles: ["Nettoyées", "En cours", "Restantes"] },
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [{ source: "menage/chambres", element: "Chambre 207", etat: "info", icone: "menage" }],
    },
  ],
});
