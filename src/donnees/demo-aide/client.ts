import type { AideEspace } from "./publie.ts";

export const client = (): AideEspace<"client"> => ({
  espace:
    "Votre tableau de bord personnel : votre profil, votre activité hôtelière sur la période de votre choix et des accès rapides. Les sections détaillées s’ouvrent depuis le menu, à la rubrique « Mon tableau de bord ». Toutes les données sont fictives ; « Rechercher un hôtel » viendra plus tard.",
  modules: {
    "client/recherche":
      "Réserver un séjour en ligne, étape par étape : l’établissement, la chambre, les dates d’arrivée et de départ, le nombre de personnes, puis le résumé avec le prix. En démonstration, la réservation reste en mémoire sur cet appareil : rien n’est envoyé et aucun paiement n’est vérifié.",
    "client/reservations":
      "Vos réservations et vos séjours, avec leur statut. Touchez une ligne pour en voir le détail. Votre tableau de bord complet est sur l’accueil de l’espace client.",
    "client/restaurant":
      "Choisissez vos plats avec les boutons − et +, puis « Commander ». Après confirmation, la commande apparaît dans l’écran cuisine. Selon votre choix, elle est livrée dans la chambre de votre séjour en cours, servie à votre table ou à retirer au comptoir.",
    "client/fidelite": "Vos points, votre niveau et le nombre de vos séjours.",
    "client/reclamation":
      "Faire une réclamation en quatre étapes : le séjour concerné, le motif, la description avec une photo facultative, puis le résumé. Elle est transmise au gérant ; son statut s’affiche dans « Mes réclamations ».",
    "client/profil":
      "Votre profil : coordonnées, score de fidélité et hôtels fréquentés (nombre d’occupations et montant total).",
  },
  champs: {
    "client/recherche": [
      "Date d’arrivée prévue.",
      "Date de départ, après la date d’arrivée.",
      "Nombre de personnes.",
      "Standard, Confort ou Suite.",
    ],
    "client/profil": [
      "Votre nom et votre prénom.",
      "Numéro de téléphone où vous joindre.",
      "Adresse e-mail.",
    ],
  },
});
