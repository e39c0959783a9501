import { bouton, el } from "../../../commun/elements.ts";
import type { OptionsPastilles } from "../publie.ts";

function groupe<V>(classe: string, role: string, options: OptionsPastilles<V>): HTMLElement {
  const element = el("div", classe);
  element.setAttribute("role", role);
  element.setAttribute("aria-label", options.libelle);
  return element;
}

export function presser(pastille: Element, pressee: boolean): void {
  pastille.setAttribute("aria-pressed", String(pressee));
}

export function pastilles<V>(options: OptionsPastilles<V>): HTMLElement {
  const element = groupe("a-pastilles", "group", options);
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

/** Only the selected tab is in the tab order; the arrows move between the tabs. */
export function segments<V>(options: OptionsPastilles<V>): HTMLElement {
  const element = groupe("a-segments", "tablist", options);
  const onglets = options.choix.map(({ libelle, valeur }, rang) => {
    const onglet = bouton(libelle, "a-segment", () => choisir(rang));
    onglet.setAttribute("role", "tab");
    montrer(onglet, valeur === options.valeur);
    onglet.addEventListener("keydown", (evenement) => {
      const pas = { ArrowRight: 1, ArrowLeft: -1 }[evenement.key];
      if (pas === undefined) return;
      evenement.preventDefault();
      const voisin = (rang + pas + onglets.length) % onglets.length;
      onglets[voisin]?.focus();
      choisir(voisin);
    });
    return onglet;
  });

  function montrer(onglet: HTMLElement, choisi: boolean): void {
    onglet.setAttribute("aria-selected", String(choisi));
    onglet.tabIndex = choisi ? 0 : -1;
  }

  function choisir(rang: number): void {
    const choix = options.choix[rang];
    if (!choix) return;
    for (const [autre, onglet] of onglets.entries()) montrer(onglet, autre === rang);
    options.surChoix?.(choix.valeur);
  }

  element.append(...onglets);
  return element;
}
