import { bouton, el } from "../../commun/elements.ts";
import type { OptionsTable } from "../../commun/espaces/table-donnees.ts";
import { champEtiquete, listeDe, saisieRecherche, surChoix } from "../../commun/formulaires/champ.ts";
import type { EtatTable } from "./etat.ts";

const TAILLES_DT = ["5", "10", "25", "50"];

/** Controls of a table: search and filters above the rows, page buttons below. */
export interface Commandes {
  outils: HTMLElement;
  filtres: HTMLSelectElement[];
  pied: HTMLElement;
  precedente: HTMLButtonElement;
  position: HTMLElement;
  suivante: HTMLButtonElement;
}

function page(signe: string, id: string, libelle: string, tourner: () => void): HTMLButtonElement {
  const element = bouton(signe, "bouton secondaire", tourner);
  element.id = id;
  element.setAttribute("aria-label", libelle);
  return element;
}

/** Creates the controls of a table. Their identifiers begin with the table's `id`, as in `<id>-recherche`. */
export function creerCommandes(
  id: string,
  etat: EtatTable,
  options: OptionsTable,
  changer: (changement: Partial<EtatTable>) => void,
): Commandes {
  const recherche = saisieRecherche("Dans le tableau…", (q) => changer({ page: 1, q }));
  recherche.value = etat.q;
  const outils = el("div", "tb-dt-outils", champEtiquete(recherche, `${id}-recherche`, "Rechercher"));
  const { rechercheSeule = false, filtres: offerts = [] } = options;
  if (!rechercheSeule) {
    const taille = listeDe(TAILLES_DT.map((choix) => [choix, choix]));
    // A number of rows that isn't in the list leaves the field blank.
    taille.value = String(etat.taille);
    surChoix(taille, () => changer({ page: 1, taille: Number(taille.value) }));
    outils.append(champEtiquete(taille, `${id}-lignes`, "Lignes"));
  }
  const filtres = (rechercheSeule ? [] : offerts).map((filtre, rang) => {
    const valeurs = filtre.options.map((valeur) => [valeur, valeur] as const);
    // The filter goes back to "Tous" when the value chosen before is no longer offered.
    const liste = listeDe([["", "Tous"], ...valeurs], etat.f[rang]);
    surChoix(liste, () => changer({ page: 1, f: filtres.map(({ value }) => value) }));
    outils.append(champEtiquete(liste, `${id}-filtre-${filtre.id}`, filtre.libelle));
    return liste;
  });
  outils.classList.toggle("recherche-seule", rechercheSeule);
  outils.classList.toggle("avec-filtres", filtres.length > 0);

  const precedente = page("‹", `${id}-prec`, "Page précédente", () => changer({ page: etat.page - 1 }));
  const suivante = page("›", `${id}-suiv`, "Page suivante", () => changer({ page: etat.page + 1 }));
  const position = el("span", "tb-dt-info");
  position.id = `${id}-info`;
  position.setAttribute("aria-live", "polite");
  const pied = el("nav", "tb-dt-pied", precedente, position, suivante);
  pied.setAttribute("aria-label", "Pages du tableau");
  return { outils, filtres, pied, precedente, position, suivante };
}
