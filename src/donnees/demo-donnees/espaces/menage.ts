import type { Espace } from "../../../commun/espaces/catalogue.ts";
import { EQUIPEMENTS } from "../../../commun/espaces/entretien.ts";

export const menage = (): Espace<"menage"> => ({
  id: "menage",
  nom: "Agent d’entretien",
  initiales: "AE",
  couleur: "#4b6a1f",
  description: "Chambres à nettoyer, comptes rendus, objets trouvés et consommables.",
  modules: [
    {
      id: "chambres",
      nom: "Chambres à nettoyer",
      type: "liste",
      actions: ["Commencer", "Signaler une anomalie"],
      elements: [
        { titre: "Chambre 207", sous: "Zone Étage 2 · départ ce matin", etat: "À nettoyer", ton: "attente" },
        { titre: "Chambre 112", sous: "Zone Étage 1 · recouche", etat: "À nettoyer", ton: "attente" },
        {
          titre: "Chambre 214",
          sous: "Zone Étage 2",
          etat: "En cours",
          ton: "actif",
          actions: ["Terminer le nettoyage", "Signaler une anomalie"],
        },
      ],
    },
    {
      id: "compte-rendu",
      nom: "Compte rendu d’entretien",
      type: "formulaire",
      champs: [
        { nom: "Chambre", type: "texte" },
        { nom: "Observations", type: "zone" },
        { nom: "Eau, WC, courant", type: "choix", options: [...EQUIPEMENTS] },
      ],
      action: "Enregistrer le compte rendu",
    },
    {
      id: "objets",
      nom: "Objets trouvés",
      type: "formulaire",
      champs: [
        { nom: "Lieu", type: "texte" },
        { nom: "Description de l’objet", type: "zone" },
      ],
      action: "Enregistrer l’objet",
    },
    {
      id: "consommables",
      nom: "Consommables (stock ménage)",
      type: "liste",
      actions: ["Demander un réapprovisionnement"],
      elements: [
        { titre: "Savon liquide", sous: "12 unités", etat: "Disponible", ton: "actif" },
        { titre: "Draps", sous: "3 lots", etat: "Stock faible", ton: "alerte" },
      ],
    },
    {
      id: "checklist",
      nom: "Checklist de nettoyage",
      type: "absent",
      texte: "Les checklists n’existent pas encore dans QUORVEL.",
    },
  ],
});
