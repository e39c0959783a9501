import type { AideEspace } from "./publie.ts";

export const gerant = (): AideEspace<"gerant"> => ({
  espace: "Espace du gérant : indicateurs du jour, tarifs des chambres, finances et assistant IA.",
  modules: {
    "gerant/indicateurs":
      "Tableau de bord du gérant : occupation des chambres, départs, réservations à traiter, indicateurs de gestion, alertes et accès rapides. Les dépannages s’ouvrent depuis le menu, à la rubrique « Dépannages » : créer une demande, confirmer les demandes, approuver les devis, confirmer les fins de travaux. Chaque refus exige un motif, et les décisions sont simulées sur cet appareil. Aucun bénéfice ni aucune tendance n’est calculé.",
    "gerant/tarifs":
      "Tarifs par type de chambre : passage, nuitée et séjour. Dans QUORVEL, la modification d’un tarif s’applique immédiatement.",
    "gerant/finances": "Encaissements, dépenses et créances clients.",
    "gerant/assistant":
      "Conversation complète avec l’assistant IA de l’établissement. En démonstration, la question n’est envoyée nulle part.",
  },
  champs: {
    "gerant/assistant": [
      "Posez votre question en langage courant. En démonstration, elle n’est envoyée nulle part.",
    ],
  },
});
