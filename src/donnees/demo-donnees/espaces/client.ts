import type { Espace } from "../../../commun/espaces/catalogue.ts";

export const client = (): Espace<"client"> => ({
  id: "client",
  nom: "Client",
  initiales: "CL",
  couleur: "#2f6f9f",
  description: "Recherche, réservations, séjour et fidélité.",
  modules: [
    {
      id: "recherche",
      nom: "Rechercher une chambre",
      type: "formulaire",
      champs: [
        { nom: "Arrivée", type: "date" },
        { nom: "Départ", type: "date" },
        { nom: "Personnes", type: "nombre", valeur: "2" },
        { nom: "Type de chambre", type: "choix", options: ["Standard", "Confort", "Suite"] },
      ],
      action: "Rechercher",
      presentation: "recherche-sejour",
    },
    {
      id: "reservations",
      nom: "Mes réservations",
      type: "liste",
      actions: ["Voir le détail"],
      elements: [
        {
          titre: "Réservation DEMO-R-1045",
          sous: "Chambre Confort · 2 nuits",
          etat: "En attente de paiement",
          ton: "attente",
        },
        {
          titre: "Séjour DEMO-S-0870",
          sous: "Chambre Standard · 1 nuit",
          etat: "Séjour terminé",
          ton: "neutre",
        },
      ],
    },
    {
      id: "sejour",
      nom: "Mon séjour et demandes",
      type: "absent",
      texte: "Les demandes de service pendant le séjour n’existent pas encore dans QUORVEL.",
    },
    {
      id: "restaurant",
      nom: "Commander au restaurant",
      type: "service",
      icone: "cuisine",
      texte:
        "Commande de plats de la carte, livrés dans la chambre du séjour en cours ; la commande apparaît dans l’écran cuisine.",
    },
    {
      id: "fidelite",
      nom: "Fidélité",
      type: "indicateurs",
      tuiles: [
        { libelle: "Points", valeur: "1 250" },
        { libelle: "Niveau", valeur: "Argent" },
        { libelle: "Séjours", valeur: "6" },
      ],
    },
    {
      id: "reclamation",
      nom: "Faire une réclamation",
      type: "service",
      icone: "question",
      texte: "Réclamation sur un séjour (motif, description, photo facultative), transmise au gérant.",
    },
    {
      id: "profil",
      nom: "Mon profil",
      type: "profil",
      champs: [
        { nom: "Nom complet", type: "texte", valeur: "CLIENT DÉMO" },
        { nom: "Téléphone", type: "tel", valeur: "99 00 00 00 01" },
        { nom: "E-mail", type: "email", valeur: "client.demo@hotel.test" },
      ],
    },
  ],
});
