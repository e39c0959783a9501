import type { NomIcone } from "../icones-metier.ts";
import type { SectionMenu } from "./contexte.ts";

/**
 * A page that the menu of the reception or of the cash desk lists besides the modules. Its address ends with `id`:
 * "#/e/reception/suivi-…" or "#/e/caisse/gestion-…".
 */
export interface BlocSuivi {
  id: string;
  /** Name in the menu. */
  libelle: string;
  titre: string;
  icone: NomIcone;
}

/** A section about repairs in the manager's menu. `nombre`: how many repairs wait for the manager there. */
export interface SectionGerant extends SectionMenu {
  nombre: number;
}
