import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const technicien = (): Espace<"technicien"> => ({
  id: "technicien",
  nom: "Technicien",
  initiales: "TE",
  couleur: "#5a5a5a",
  description: "Dépannages et maintenance.",
  modules: [
    {
      id: "interventions",
      nom: "Demandes de dépannage",
      type: "liste",
      actions: ["Voir le détail"],
      elements: [],
    },
    {
      id: "hors-service",
      nom: "Chambres hors service",
      type: "liste",
      actions: ["Voir le détail"],
      elements: [],
    },
    {
      id: "historique",
      nom: "Historique",
      type: "historique",
    },
  ],
});
