import type { AideEspace } from "./publie.ts";

export const reception = (): AideEspace<"reception"> => ({
  espace:
    "L’accueil est le tableau de bord de la réception : arrivées et départs du jour, taux d’occupation et chambres disponibles. Ses accès rapides ouvrent les modules. Le suivi détaillé (points d’attention, état des chambres, réservations…) se trouve dans le menu, à la rubrique « Suivi de la réception » : une page par bouton.",
  modules: {
    "reception/tableau":
      "Tableau de bord de la réception : arrivées et départs du jour, occupation, chambres disponibles et accès rapides. Le menu, à la rubrique « Suivi de la réception », donne le reste : points d’attention, état des chambres par étage, disponibilité par type, 7 derniers jours, réservations par statut, passation et activité récente. Tout est calculé à partir de données fictives ; les actions du suivi demandent une confirmation et n’exécutent rien.",
    "reception/reservations":
      "Les réservations du jour et à venir, annulées comprises. La recherche retrouve un client ou une référence. Touchez une réservation pour voir son détail et enregistrer l’arrivée.",
    "reception/occupations":
      "Le plan des chambres, étage par étage : la couleur donne l’état de chaque chambre, et une chambre occupée porte le nom de son client. Les départs à traiter sont dans le menu, à la page « Prioritaires ». Un séjour se termine par « Enregistrer le départ » tant que la date de départ n’est pas passée, ensuite par « Libérer la chambre » ; dans le logiciel de l’établissement, les deux libèrent la chambre.",
    "reception/nouvelle":
      "Créer une réservation pour un séjour, un passage ou une nuitée. La durée se compte en heures pour un passage, en jours pour un séjour et en nuits pour une nuitée.",
    "reception/reference":
      "Retrouver un dossier par sa référence ou par le nom du client. En démonstration, la recherche rappelle vos critères, sans résultat.",
    "reception/clients":
      "Le tableau des clients : nom et prénoms, type de pièce d’identité, date de naissance et sexe. Touchez un client pour ouvrir sa fiche complète, puis le recto et le verso de sa pièce (« Précédent » et « Suivant »).",
  },
  champs: {
    "reception/nouvelle": [
      "Nom du client.",
      "Séjour, passage ou nuitée.",
      "Date d’arrivée.",
      "En heures pour un passage, en jours pour un séjour, en nuits pour une nuitée.",
      "Le tarif dépend du type de chambre et de la catégorie.",
      "Chambre libre et prête du type choisi, par étage.",
    ],
    "reception/reference": ["Référence du dossier (par exemple DEMO-R-1042) ou nom du client."],
  },
});
