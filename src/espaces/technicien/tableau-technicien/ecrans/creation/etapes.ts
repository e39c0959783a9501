import type { ChampCreation } from "../../modele/saisie-demande.ts";

export const ETAPES_CREATION = [
  "Identification",
  "Description de la panne",
  "Lieu",
  "Photos de la panne",
  "Résumé",
  "Confirmation",
] as const;
export const [DESCRIPTION, LIEU, PHOTOS, RESUME, CONFIRMATION] = [1, 2, 3, 4, 5];

/** Fields checked before each step is left. */
export const CONTROLES: readonly (readonly ChampCreation[])[] = [
  [],
  ["signalement", "type", "priorite", "description"],
  ["lieu"],
  ["photos"],
  [],
  [],
];
