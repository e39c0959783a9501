import { bouton, el } from "../../../commun/elements.ts";
import type { OptionsPastilles } from "../../../commun/espaces/composants.ts";
import { marquerOnglet, rangeeOnglets } from "../../../commun/onglets.ts";

export function presser(pastille: Element, pressee: boolean): void {
  pastille.setAttribute("aria-pressed", String(pressee));
}

export function pastilles<V>(options: OptionsPastilles<V>): HTMLElement {
  const element = el("div", "a-pastilles");
  element.setAttribute("role", "group");
  element.setAttribute("aria-label", options.libelle);
  const boutons = options.choix.map(({ libelle, valeur }) => {
    const pastille = bouton(libelle, "a-pastille", () => {
      for (const autre of boutons) presser(autre, autre === pastille);
      options.surChoix?.(valeur);
    });
    presser(pastille, valeur === options.valeur);
    return pastille;
  });
  element.append(...boutons);
  return element;
}

export function segments<V>({ libelle, choix, valeur: depart, surChoix }: OptionsPastilles<V>): HTMLElement {
  const onglets = choix.map(({ libelle: texte, valeur }, rang) =>
    bouton(texte, "a-segment", () => {
      marquerOnglet(element, rang);
      surChoix?.(valeur);
    }),
  );
  const element = rangeeOnglets("a-segments", libelle, onglets);
  const choisi = choix.findIndex(({ valeur }) => valeur === depart);
  marquerOnglet(element, choisi);
  return element;
}
