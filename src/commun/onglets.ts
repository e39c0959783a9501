import { el } from "./elements.ts";

/** Returns the tabs of a row. Read from the page each time, because the refresh may have replaced them. */
const ongletsDe = (rangee: HTMLElement) =>
  Array.from(rangee.querySelectorAll<HTMLElement>(":scope > button"));

/**
 * A row of tabs. The left and right arrow keys choose the tab beside; after the last comes the first. The Home and End
 * keys choose the first and the last.
 */
export function rangeeOnglets(
  classe: string,
  libelle: string,
  onglets: readonly HTMLButtonElement[] = [],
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
      Home: 0,
      End: -1,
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
 * Marks the chosen tab, and shows its panel. `panneaux` holds a panel for each tab, or a single one for all. Tabs and
 * panels need an `id`, which links them for screen readers.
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
