import type { NomIcone } from "../icones-metier.ts";
import type { SectionMenu } from "./contexte.ts";

/** A follow-up page of the reception. Its address is "#/e/reception/suivi-", then its `id`. */
export interface BlocSuivi {
  id: string;
  /** Name in the menu. */
  libelle: string;
  titre: string;
  icone: NomIcone;
}

/** A section about repairs in the manager's menu. `nombre`: how many repairs await a decision. */
export interface SectionGerant extends SectionMenu {
  nombre: number;
}
