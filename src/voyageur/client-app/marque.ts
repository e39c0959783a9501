import { el } from "../../commun/elements.ts";
import { embleme } from "../../commun/embleme.ts";

/** The brand's emblem, in a block where the caller may add the brand's name. */
export function marque(taille: number, classe?: string): HTMLElement {
  return el(
    "div",
    classe ? `demarrage-marque ${classe}` : "demarrage-marque",
    embleme(taille, undefined, "marque"),
  );
}
