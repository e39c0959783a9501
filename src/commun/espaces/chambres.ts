/** The states of a room of the hotel plan, in the order of every figure by state. */
export const ETATS_CHAMBRE = ["occupee", "entretien", "disponible", "hors-service"] as const;
export type EtatChambre = (typeof ETATS_CHAMBRE)[number];

/** Of one room, at the reception and for the maintenance. */
export const LIB_ETAT: Readonly<Record<EtatChambre, string>> = {
  disponible: "Disponible",
  occupee: "Occupée",
  entretien: "À nettoyer",
  "hors-service": "Hors service",
};

/** Of one room, for those who don't clean it themselves. */
export const ETAT_CHAMBRE: Readonly<Record<EtatChambre, string>> = {
  ...LIB_ETAT,
  entretien: "En nettoyage",
};

/** Of all the rooms in a state. */
export const LIB_CHAMBRES: Readonly<Record<EtatChambre, string>> = {
  occupee: "Occupées",
  entretien: "En entretien",
  disponible: "Disponibles",
  "hors-service": "Hors service",
};
