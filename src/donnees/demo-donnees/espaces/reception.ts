import type { Espace } from "../../../commun/espaces/catalogue.ts";
import { CATEGORIES_SEJOUR } from "../../../commun/espaces/tarifs.ts";

export const reception = (): Espace<"reception"> => ({
  id: "reception",
  nom: "Réceptionniste",
  initiales: "RE",
  couleur: "#1f7a5a",
  description: "Réservations, arrivées, départs et chambres.",
  modules: [
    {
      id: "tableau",
      nom: "Tableau de bord hébergement",
      type: "indicateurs",
      tuiles: [
        { libelle: "Occupées", valeur: "24" },
        { libelle: "En entretien", valeur: "5" },
        { libelle: "Disponibles", valeur: "18" },
        { libelle: "Hors service", valeur: "1" },
      ],
    },
    {
      id: "reservations",
      nom: "Liste des réservations",
      type: "liste",
      recherche: true,
      actions: ["Enregistrer l’arrivée", "Modifier"],
      elements: [
        {
          titre: "DEMO-R-1042 · CLIENT DÉMO A",
          sous: "Arrivée aujourd’hui · Confort",
          etat: "Réservation",
          ton: "attente",
        },
        {
          titre: "DEMO-R-1043 · CLIENT DÉMO B",
          sous: "Arrivée demain · Standard",
          etat: "Réservation",
          ton: "attente",
        },
        {
          titre: "DEMO-R-1044 · CLIENT DÉMO C",
          sous: "Arrivée dans 3 jours · Suite",
          etat: "Réservation",
          ton: "attente",
        },
      ],
    },
    {
      id: "occupations",
      nom: "Occupations en cours",
      type: "liste",
      actions: ["Enregistrer le départ", "Libérer la chambre"],
      elements: [
        {
          titre: "Chambre 104 · CLIENT DÉMO D",
          sous: "Séjour · départ demain",
          etat: "Occupée",
          ton: "actif",
          actions: ["Enregistrer le départ"],
        },
        {
          titre: "Chambre 207 · CLIENT DÉMO E",
          sous: "Nuitée · départ dépassé ce matin",
          etat: "Départ + entretien",
          ton: "attente",
          actions: ["Libérer la chambre"],
        },
      ],
    },
    {
      id: "nouvelle",
      nom: "Nouvelle réservation",
      type: "formulaire",
      champs: [
        { nom: "Client", type: "texte" },
        { nom: "Catégorie", type: "choix", options: [...CATEGORIES_SEJOUR] },
        { nom: "Arrivée", type: "date" },
        { nom: "Durée (heures, jours ou nuits selon la catégorie)", type: "nombre", valeur: "1" },
        { nom: "Type de chambre", type: "choix", options: ["Standard", "Confort", "Suite"] },
        { nom: "Chambre", type: "choix", options: [] },
      ],
      action: "Créer la réservation",
      reference: "reservation",
    },
    {
      id: "reference",
      nom: "Recherche par référence",
      type: "formulaire",
      champs: [{ nom: "Référence ou nom du client", type: "texte" }],
      action: "Rechercher",
    },
    {
      id: "qr",
      nom: "Scanner un QR code",
      type: "absent",
      texte:
        "La lecture de QR code n’existe pas encore dans QUORVEL ; elle est prévue avec le pont natif de l’application.",
    },
    {
      id: "clients",
      nom: "Fiches clients",
      type: "liste",
      recherche: true,
      actions: ["Ouvrir la fiche"],
      elements: [
        { titre: "CLIENT DÉMO A", sous: "99 00 00 00 11 · 4 visites", etat: "Fidèle", ton: "actif" },
        { titre: "CLIENT DÉMO B", sous: "99 00 00 00 12 · 1 visite", etat: "Nouveau", ton: "neutre" },
        { titre: "CLIENT DÉMO C", sous: "99 00 00 00 13 · 2 visites", etat: "Régulier", ton: "actif" },
      ],
    },
  ],
});
