import { el } from "../elements.ts";
import { champEtiquete, listeDe, surChoix } from "../formulaires/champ.ts";

/** A drop-down list that chooses what the page shows below it. */
export function filtre(
  {
    id,
    libelle,
    options,
    valeur,
  }: {
    id: string;
    libelle: string;
    options: readonly (readonly [valeur: string, texte: string])[];
    valeur: string;
  },
  choisir: (valeur: string) => void,
): HTMLElement {
  const liste = listeDe(options, valeur);
  surChoix(liste, () => choisir(liste.value));
  return el("div", "tb-dt-outils recherche-seule", champEtiquete(liste, id, libelle));
}
