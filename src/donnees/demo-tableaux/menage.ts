import { herosDuJour } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const menage = (): ConfigTableau => ({
  actif: true,
  heros: herosDuJour("Agent d’entretien", {
    source: "menage/chambres",
    compte: true,
    modele: "{v} chambres dans votre liste",
  }),
  sections: [
    {
      type: "kpis",
      titre: "Vos chambres",
      icone: "menage",
      elements: [
        {
          compte: { source: "menage/chambres", etat: "À nettoyer" },
          libelle: "Vos chambres à nettoyer",
          icone: "liste",
          etat: "avert",
          sous: "Nettoyage à faire",
        },
        {
          compte: { source: "menage/chambres", etat: "En cours" },
          libelle: "Vos chambres en cours",
          icone: "menage",
          etat: "info",
          sous: "Nettoyage commencé",
        },
        {
          compte: { source: "menage/chambres", etat: "Terminée" },
          libelle: "Vos chambres terminées",
          icone: "menage",
          etat: "succes",
          sous: "Nettoyage terminé",
        },
        {
          compte: { source: "menage/consommables", etat: "Stock faible" },
          libelle: "Stock faible",
          icone: "alerte",
          etat: "erreur",
          sous: "Consommables sous le seuil",
        },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "menage/chambres", icone: "menage", principal: true },
        { module: "menage/compte-rendu", icone: "formulaire" },
        { module: "menage/objets", icone: "oeil" },
        { module: "menage/consommables", icone: "liste" },
        { module: "menage/checklist", icone: "absent" },
      ],
    },
    {
      type: "listeModule",
      titre: "Chambres à nettoyer",
      icone: "menage",
      source: "menage/chambres",
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [{ source: "menage/consommables", element: "Draps", etat: "avert" }],
    },
  ],
});
