import type { NomIcone } from "../icones-metier.ts";
import type { SectionMenu } from "./contexte.ts";

/** A page of the reception's follow-up: "#/e/reception/suivi-" and its identifier. */
export interface BlocSuivi {
  id: string;
  /** In the drawer. */
  libelle: string;
  titre: string;
  icone: NomIcone;
}

/** A section of the repairs that the manager opens from the drawer, and how many await a decision. */
export interface SectionGerant extends SectionMenu {
  nombre: number;
}
