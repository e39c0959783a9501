import type { AideEspace } from "./publie.ts";

export const gouvernante = (): AideEspace<"gouvernante"> => ({
  espace:
    "Espace de la gouvernante : programme d’entretien par zone, attribution des zones aux agents et rapport d’entretien.",
  modules: {
    "gouvernante/programme": "Programme d’entretien par zone : nombre d’agents et de chambres, avancement.",
    "gouvernante/attribution": "Attribuer une zone d’entretien à un agent.",
    "gouvernante/zones":
      "Chaque chambre, avec son étage, et chaque espace commun, avec les filles de chambre qui en ont la charge. L’état d’une chambre, en couleur, est celui de la réception. « Voir les filles de chambre » ouvre leur liste : équipe, horaire, espaces et chambres de chacune.",
    "gouvernante/inspection":
      "Les chambres en cours d’entretien, les chambres nettoyées à contrôler et les espaces communs de l’hôtel. Touchez une ligne pour ouvrir sa fiche : « Remettre en entretien » (motif obligatoire) ou « Noter la prestation », de 1 à 5, en cochant les filles de chambre concernées. Une note de 2 ou moins demande un commentaire. Le journal des prestations notées est en bas de la page.",
    "gouvernante/rapport":
      "Tableau de bord de la gouvernante : chambres nettoyées, en cours et restantes, accès rapides, avancement de l’entretien, chambres au programme par zone et points d’attention. Il ne montre ni performance d’équipe ni retard : ces données n’existent pas.",
  },
  champs: {
    "gouvernante/attribution": ["Zone d’entretien à attribuer.", "Agent d’entretien chargé de la zone."],
  },
});
