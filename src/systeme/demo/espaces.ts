import type { Espace } from "../../commun/espaces/catalogue.ts";
import type { IdEspace } from "../../commun/espaces/cles.ts";
import { catalogue } from "./etat.ts";

/** Kept for the rights and for the manager's visits, but offered nowhere. */
const ESPACES_RETIRES: readonly IdEspace[] = ["admin"];

export const trouverEspace = (id: string | null | undefined): Espace | undefined =>
  catalogue().espaces.find((espace) => espace.id === id);

export const espacesProposes = (): Espace[] =>
  catalogue().espaces.filter(({ id }) => !ESPACES_RETIRES.includes(id));

/** Labels that only open a sheet to read; any other changes something. */
export const estConsultation = (action: string): boolean => catalogue().consultations.includes(action);
