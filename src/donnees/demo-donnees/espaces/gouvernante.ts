import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const gouvernante = (): Espace<"gouvernante"> => ({
  id: "gouvernante",
  nom: "Gouvernante",
  initiales: "GO",
  couleur: "#7a3f7a",
  description: "Programme d’entretien, zones et rapports.",
  modules: [
    {
      id: "programme",
      nom: "Programme d’entretien",
      type: "liste",
      actions: ["Modifier l’affectation"],
      elements: [
        { titre: "Étage 1", sous: "2 agents · 9 chambres", etat: "Planifié", ton: "neutre" },
        { titre: "Étage 2", sous: "1 agent · 7 chambres", etat: "En cours", ton: "actif" },
      ],
    },
    {
      id: "attribution",
      nom: "Attribution des zones",
      type: "liste",
      champs: [
        { nom: "Zone", type: "choix", options: ["Étage 1", "Étage 2", "Étage 3"] },
        { nom: "Agent", type: "choix", options: ["AGENT DÉMO 1", "AGENT DÉMO 2", "AGENT DÉMO 3"] },
      ],
      action: "Attribuer",
      elements: [],
    },
    {
      id: "zones",
      nom: "Zones d’entretien",
      type: "liste",
      elements: [],
    },
    {
      id: "inspection",
      nom: "Chambres à nettoyer et contrôle",
      type: "liste",
      elements: [],
    },
    {
      id: "rapport",
      nom: "Rapport d’entretien",
      type: "indicateurs",
      tuiles: [
        { libelle: "Nettoyées", valeur: "8" },
        { libelle: "En cours", valeur: "5" },
        { libelle: "Restantes", valeur: "3" },
      ],
    },
  ],
});
