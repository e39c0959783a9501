/** What the housekeeping reports and the maintenance repairs, in the order in which the forms offer it. */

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

/** Water, toilets and power, as a cleaning report has them. */
export const EQUIPEMENTS = ["Tout fonctionne", "Anomalie à signaler"] as const;
export type EtatEquipements = (typeof EQUIPEMENTS)[number];
