import { el } from "../elements.ts";

/** Chooses what the list below shows; its label lies inside the field. */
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
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  const liste = el("select", "champ", ...options.map(([code, texte]) => new Option(texte, code)));
  liste.id = id;
  liste.value = valeur;
  liste.addEventListener("change", () => choisir(liste.value));
  return el("div", "tb-dt-outils recherche-seule", el("div", "groupe", etiquette, liste));
}
