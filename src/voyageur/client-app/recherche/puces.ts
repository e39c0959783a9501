import { bouton, marquerChoisi } from "../../../commun/elements.ts";

interface Choix<T> {
  valeur: T;
  texte: string;
}

/** Fills a group with chips of which one is chosen at a time. */
export function remplirPuces<T>(
  groupe: HTMLElement,
  choix: readonly Choix<T>[],
  choisi: T,
  choisir: (valeur: T) => void,
): void {
  groupe.setAttribute("role", "radiogroup");
  groupe.replaceChildren(
    ...choix.map(({ valeur, texte }) => {
      const puce = bouton(texte, "qc-puce", () => {
        for (const autre of puce.parentElement?.children ?? []) marquerChoisi(autre, autre === puce);
        choisir(valeur);
      });
      puce.setAttribute("role", "radio");
      marquerChoisi(puce, valeur === choisi);
      return puce;
    }),
  );
}
