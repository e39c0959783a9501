import type { Espace } from "../../../commun/espaces/catalogue.ts";

/** The entries that a space has in the drawer besides its modules. */
export const suiviEspace = (_espace: Espace, _page: string): HTMLElement[] => [];
