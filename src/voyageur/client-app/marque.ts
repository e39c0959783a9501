import { el } from "../../commun/elements.ts";
import { embleme } from "../../commun/embleme.ts";

/** The emblem of the brand, alone or above its word. */
export function marque(taille: number, classe?: string): HTMLElement {
  return el(
    "div",
    classe ? `demarrage-marque ${classe}` : "demarrage-marque",
    embleme(taille, undefined, "marque"),
  );
}
