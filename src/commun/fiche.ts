import { el, type Ligne } from "./elements.ts";
import { chiffresLies } from "./typographie.ts";

/** Draws a list of labels and values. Labels without a value are left out. */
export function fiche(lignes: readonly Ligne[], classe = "fiche fiche-compacte"): HTMLDListElement {
  return el(
    "dl",
    classe,
    ...lignes.flatMap(([libelle, valeur, ton = null]) =>
      valeur ? [el("dt", null, libelle), el("dd", ton, chiffresLies(valeur))] : [],
    ),
  );
}
