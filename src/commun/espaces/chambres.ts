/**
 * States of a room. Counts by state are shown in this order. The tasks of the cleaning staff have their own states,
 * `ETATS_TACHE`.
 */
export const ETATS_CHAMBRE = ["occupee", "entretien", "disponible", "hors-service"] as const;
export type EtatChambre = (typeof ETATS_CHAMBRE)[number];

/** State of one room, for the reception and the technicians. */
export const LIB_ETAT: Readonly<Record<EtatChambre, string>> = {
  disponible: "Disponible",
  occupee: "Occupée",
  entretien: "À nettoyer",
  "hors-service": "Hors service",
};

/** State of one room, for the head housekeeper and the cash desk. */
export const ETAT_CHAMBRE: Readonly<Record<EtatChambre, string>> = {
  disponible: "Disponible",
  occupee: "Occupée",
  entretien: "En nettoyage",
  "hors-service": "Hors service",
};

/**
 * Names of the states in the plural, to count rooms. Scripts find the tiles of the page `reception/tableau` by these
 * names.
 */
export const LIB_CHAMBRES: Readonly<Record<EtatChambre, string>> = {
  occupee: "Occupées",
  entretien: "En entretien",
  disponible: "Disponibles",
  "hors-service": "Hors service",
};
