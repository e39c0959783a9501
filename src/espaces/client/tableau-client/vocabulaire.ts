import type { Ton } from "../../../commun/espaces/catalogue.ts";
import type { StatutReservation } from "../demo-client/publie.ts";
import type { GroupeReservations, PeriodeClient } from "./publie.ts";

export const TON_STATUT: Readonly<Record<StatutReservation, Ton>> = {
  "Séjour terminé": "ok",
  Confirmée: "actif",
  "En attente de paiement": "attente",
  "En attente de l’hôtel": "attente",
  Annulée: "alerte",
  "Séjour en cours": "actif",
  "Date passée": "neutre",
  Autre: "neutre",
};

/** Colour number of each status, the same in every chart. */
export const SERIE_STATUT: Readonly<Record<StatutReservation, number>> = {
  "Séjour terminé": 2,
  Confirmée: 4,
  "En attente de paiement": 1,
  "En attente de l’hôtel": 1,
  Annulée: 3,
  "Séjour en cours": 6,
  "Date passée": 5,
  Autre: 5,
};

export const STATUTS_A_VENIR: readonly StatutReservation[] = [
  "Confirmée",
  "En attente de paiement",
  "En attente de l’hôtel",
];

export const PERIODE_INITIALE: PeriodeClient = {
  id: "12",
  libelle: "12 derniers mois",
  court: "12 mois",
  mois: 12,
};

export const PERIODES: readonly PeriodeClient[] = [
  { id: "6", libelle: "6 derniers mois", court: "6 mois", mois: 6 },
  PERIODE_INITIALE,
  { id: "tout", libelle: "Tout l’historique", court: "Tout", mois: 0 },
];

export const GROUPES_RESA: readonly GroupeReservations[] = [
  { id: "encours", libelle: "En cours", statuts: ["Séjour en cours"] },
  { id: "attente", libelle: "En attente", statuts: ["En attente de paiement", "Confirmée"] },
  { id: "terminees", libelle: "Terminées", statuts: ["Séjour terminé"] },
  { id: "annulees", libelle: "Annulées", statuts: ["Annulée"] },
];

export const MOTIFS_RECLAMATION = [
  "Chambre (état, équipements)",
  "Propreté",
  "Bruit",
  "Restauration",
  "Accueil et service",
  "Facturation",
  "Autre",
] as const;
