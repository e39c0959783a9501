import { DEMONSTRATION, DONNEES_FICTIVES } from "./heros.ts";
import type { ConfigTableau } from "./publie.ts";

export const client = (): ConfigTableau => ({
  actif: false,
  heros: {
    surtitre: "Espace client",
    titreSource: { source: "client/profil", champ: "Nom complet", modele: "Bonjour, {v}" },
    texte: DONNEES_FICTIVES,
    dateDansTexte: true,
    badges: [
      DEMONSTRATION,
      { texteSource: { source: "client/fidelite", tuile: "Niveau", modele: "Niveau {v}" } },
    ],
  },
  sections: [
    {
      type: "kpis",
      titre: "Votre fidélité",
      icone: "client",
      elements: [
        { source: "client/fidelite", tuile: "Points", icone: "graphique", etat: "accent" },
        { source: "client/fidelite", tuile: "Niveau", icone: "client", etat: "info" },
        { source: "client/fidelite", tuile: "Séjours", icone: "lit", etat: "succes" },
      ],
    },
    {
      type: "acces",
      titre: "Accès rapides",
      icone: "chevron",
      elements: [
        { module: "client/recherche", icone: "oeil", principal: true },
        { module: "client/fidelite", icone: "graphique" },
        { module: "client/profil", icone: "client" },
        { module: "client/sejour", icone: "absent" },
        { module: "client/restaurant", icone: "absent" },
        { module: "client/reclamation", icone: "absent" },
      ],
    },
    {
      type: "listeModule",
      titre: "Mes réservations",
      icone: "liste",
      source: "client/reservations",
    },
    {
      type: "alertes",
      titre: "Points d’attention",
      icone: "alerte",
      elements: [
        { source: "client/reservations", element: "Réservation DEMO-R-1045", etat: "avert", icone: "billet" },
      ],
    },
    {
      type: "nonDisponible",
      titre: "Non disponible dans la démonstration",
      icone: "absent",
      elements: ["Factures", "Paiements", "Services pendant le séjour"],
      note: "Ces informations ne figurent pas dans les données de démonstration : aucune facture, aucun paiement ni aucun service n’est affiché.",
    },
  ],
});
