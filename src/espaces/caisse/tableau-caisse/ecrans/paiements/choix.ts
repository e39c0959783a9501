import type { CodeMoyen, CodeStatut, DonneesCaisse, Encaissement } from "../../../demo-caisse/publie.ts";
import { dateJournee } from "../../modele/dates.ts";
import { sessionsDe } from "../../modele/registre.ts";

/**
 * This file builds the choices of the filters. It offers only the services, statuses and means of payment that at least
 * one payment has.
 */

export type Choix = readonly [valeur: string, texte: string];

export const TOUS: Choix = ["tous", "Tous"];

const present = (C: DonneesCaisse, champ: keyof Encaissement, valeur: string): boolean =>
  C.encaissements.some((paiement) => paiement[champ] === valeur);

export const choixServices = (C: DonneesCaisse): Choix[] => [
  TOUS,
  ...[...new Set(C.encaissements.map(({ service }) => service))].map((un): Choix => [un, un]),
];

export const choixStatuts = (C: DonneesCaisse): Choix[] => [
  TOUS,
  ...(C.statuts ?? [])
    .filter(({ id }) => present(C, "statut", id))
    .map(({ id, court }): Choix => [id, court]),
];

export const choixMoyens = (C: DonneesCaisse): Choix[] => [
  TOUS,
  ...(C.moyens ?? [])
    .filter(({ id }) => present(C, "mode", id))
    .map(({ id, libelle }): Choix => [id, libelle]),
];

/** Reads the value of the status filter. An unknown status counts as "tous". */
export const statutChoisi = (C: DonneesCaisse, valeur: string): CodeStatut | "tous" =>
  C.statuts?.find(({ id }) => id === valeur)?.id ?? "tous";

export const moyenChoisi = (C: DonneesCaisse, valeur: string): CodeMoyen | "tous" =>
  C.moyens?.find(({ id }) => id === valeur)?.id ?? "tous";

export const choixJournees = (C: DonneesCaisse): Choix[] => [
  ["toutes", "Toutes les journées"],
  [C.journee.id, `Journée du ${dateJournee(C)}`],
];

export const choixSessions = (C: DonneesCaisse): Choix[] => [
  ["toutes", "Toutes"],
  ...sessionsDe(C).map(({ id, caisse }): Choix => [id, `${id} · ${caisse}`]),
];
