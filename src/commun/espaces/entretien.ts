/** Types of faults that the maids report and the technicians repair, in the order of the forms. */
export const TYPES_ANOMALIE = [
  "Plomberie",
  "Électricité",
  "Climatisation",
  "Équipement",
  "Mobilier",
  "Propreté",
  "Autre",
] as const;
export type TypeAnomalie = (typeof TYPES_ANOMALIE)[number];

export const PRIORITES = ["Faible", "Normale", "Urgente"] as const;
export type Priorite = (typeof PRIORITES)[number];

/** Choices for "Eau, WC, courant" in a cleaning report. */
export const EQUIPEMENTS = ["Tout fonctionne", "Anomalie à signaler"] as const;
export type EtatEquipements = (typeof EQUIPEMENTS)[number];
