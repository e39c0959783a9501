import { bouton, el } from "../../commun/elements.ts";
import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import type { EtatTable } from "./etat.ts";

const TAILLES_DT = [5, 10, 25, 50];

/** The tools above the rows and the pages below them. */
export interface Commandes {
  outils: HTMLElement;
  recherche: HTMLInputElement;
  /** Null beside a search field that stands alone. */
  taille: HTMLSelectElement | null;
  filtres: HTMLSelectElement[];
  pied: HTMLElement;
  precedente: HTMLButtonElement;
  position: HTMLElement;
  suivante: HTMLButtonElement;
}

function groupe(champ: HTMLInputElement | HTMLSelectElement, id: string, libelle: string): HTMLElement {
  champ.id = id;
  const etiquette = el("label", "etiquette", libelle);
  etiquette.htmlFor = id;
  return el("div", "groupe", etiquette, champ);
}

function page(signe: string, id: string, libelle: string): HTMLButtonElement {
  const element = bouton(signe, "bouton secondaire");
  element.id = id;
  element.setAttribute("aria-label", libelle);
  return element;
}

/** The identifiers come from the table's: other modules find the search field by its own. */
export function creerCommandes(id: string, etat: EtatTable, options: OptionsTable): Commandes {
  const recherche = el("input", "champ");
  recherche.type = "search";
  recherche.value = etat.q;
  recherche.placeholder = "Dans le tableau…";
  recherche.enterKeyHint = "search";
  const outils = el("div", "tb-dt-outils", groupe(recherche, `${id}-recherche`, "Rechercher"));

  const taille = options.rechercheSeule
    ? null
    : el("select", "champ", ...TAILLES_DT.map((choix) => new Option(String(choix), String(choix))));
  const filtres = (options.rechercheSeule ? [] : (options.filtres ?? [])).map((filtre, rang) => {
    const tous = new Option("Tous", "");
    const liste = el("select", "champ", tous, ...filtre.options.map((valeur) => new Option(valeur, valeur)));
    liste.value = etat.f[rang] ?? "";
    // No row may be left with the value chosen before.
    if (liste.selectedIndex < 0) liste.value = "";
    return { liste, groupe: groupe(liste, `${id}-filtre-${filtre.id}`, filtre.libelle) };
  });
  if (taille) {
    taille.value = String(etat.taille);
    outils.append(groupe(taille, `${id}-lignes`, "Lignes"));
  }
  outils.append(...filtres.map((filtre) => filtre.groupe));
  outils.classList.toggle("recherche-seule", !taille);
  outils.classList.toggle("avec-filtres", filtres.length > 0);

  const precedente = page("‹", `${id}-prec`, "Page précédente");
  const suivante = page("›", `${id}-suiv`, "Page suivante");
  const position = el("span", "tb-dt-info");
  position.id = `${id}-info`;
  position.setAttribute("aria-live", "polite");
  const pied = el("nav", "tb-dt-pied", precedente, position, suivante);
  pied.setAttribute("aria-label", "Pages du tableau");
  return {
    outils,
    recherche,
    taille,
    filtres: filtres.map(({ liste }) => liste),
    pied,
    precedente,
    position,
    suivante,
  };
}
