import { el } from "./elements.ts";

interface OptionsOnglets {
  /** Home and End go to the first tab and to the last one. */
  bouts?: boolean;
}

/** Asked for each time: a refresh may have put others in the place of the first ones. */
const ongletsDe = (rangee: HTMLElement) =>
  Array.from(rangee.querySelectorAll<HTMLElement>(":scope > button"));

/** A row of tabs, which are buttons. The arrows tap the tab beside, and go round at both ends. */
export function rangeeOnglets(
  classe: string,
  libelle: string,
  onglets: readonly HTMLButtonElement[] = [],
  { bouts = false }: OptionsOnglets = {},
): HTMLElement {
  const rangee = el("div", classe, ...onglets);
  rangee.setAttribute("role", "tablist");
  rangee.setAttribute("aria-label", libelle);
  rangee.addEventListener("keydown", (evenement) => {
    const presents = ongletsDe(rangee);
    const ici = presents.findIndex((onglet) => onglet.matches(":focus"));
    const cibles: Partial<Record<string, number>> = {
      ArrowLeft: ici - 1,
      ArrowRight: ici + 1,
      ...(bouts && { Home: 0, End: -1 }),
    };
    const vers = cibles[evenement.key];
    if (vers === undefined) return;
    evenement.preventDefault();
    const voisin = presents.at(vers % presents.length);
    voisin?.focus();
    voisin?.click();
  });
  return rangee;
}

/**
 * Marks the tab chosen, the only one that the Tab key reaches, and shows its panel: each has its own, or one serves
 * them all. They are tied by their identifiers.
 */
export function marquerOnglet(
  rangee: HTMLElement,
  choisi: number,
  panneaux: readonly HTMLElement[] = [],
): void {
  const panneau = panneaux[choisi] ?? panneaux[0];
  for (const un of panneaux) un.hidden = un !== panneau;
  for (const [rang, onglet] of ongletsDe(rangee).entries()) {
    const actif = rang === choisi;
    onglet.setAttribute("role", "tab");
    onglet.setAttribute("aria-selected", String(actif));
    onglet.classList.toggle("actif", actif);
    onglet.tabIndex = actif ? 0 : -1;
    if (!actif || !panneau) continue;
    onglet.setAttribute("aria-controls", panneau.id);
    panneau.setAttribute("role", "tabpanel");
    panneau.setAttribute("aria-labelledby", onglet.id);
  }
}
