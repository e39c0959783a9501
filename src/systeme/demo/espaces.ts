import type { Espace } from "../../commun/espaces/catalogue.ts";
import type { IdEspace } from "../../commun/espaces/cles.ts";
import { catalogue } from "./etat.ts";

/** Workspaces that no menu offers; their pages and their rights still exist. */
const ESPACES_RETIRES: readonly IdEspace[] = ["admin"];

export const trouverEspace = (id: string | null | undefined): Espace | undefined =>
  catalogue().espaces.find((espace) => espace.id === id);

export const espacesProposes = (): Espace[] =>
  catalogue().espaces.filter(({ id }) => !ESPACES_RETIRES.includes(id));

/** Whether the catalogue lists this action among those that only show something. */
export const estConsultation = (action: string): boolean => catalogue().consultations.includes(action);
