const ETAT: Readonly<Record<string, string>> = {
  occupee: "Occupée",
  disponible: "Disponible",
  entretien: "En nettoyage",
  "hors-service": "Hors service",
};

/** A room's state as the governess reads it; a state she doesn't know stands as it is. */
export const libelleEtat = (etat: string): string => (Object.hasOwn(ETAT, etat) && ETAT[etat]) || etat;
