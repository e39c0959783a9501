import type { SectionMenu } from "./contexte.ts";

/** A page of the reception's follow-up: "#/e/reception/suivi-" and its identifier. */
export interface BlocSuivi {
  id: string;
  /** In the drawer. */
  libelle: string;
  titre: string;
  icone: string;
}

/** A management page of the cash desk: "#/e/caisse/gestion-" and its identifier. */
export interface PageCaisse extends BlocSuivi {
  /** What the page holds, in one sentence. */
  contenu: string;
  /** Offered by the home too. */
  principal?: boolean;
}

/** A section of the repairs that the manager opens from the drawer, and how many await a decision. */
export interface SectionGerant extends SectionMenu {
  nombre: number;
}
