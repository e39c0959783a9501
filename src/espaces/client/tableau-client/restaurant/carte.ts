import { montant } from "../../../../commun/argent.ts";
import { el, photo } from "../../../../commun/elements.ts";
import type { Categorie } from "../../../../commun/restaurant/categories.ts";
import { type Panier, resume } from "../../../../commun/restaurant/panier.ts";
import { type DessinPlat, lignePlat } from "../../../../commun/restaurant/plats.ts";
import type { DonneesCuisine, Plat } from "../../../cuisine/demo-cuisine/publie.ts";

/** A dish of the kitchen, with whether it can be ordered today. */
export type PlatCuisine = Plat & { disponible: boolean };

const AUTRES = "Autres";

/** Dishes by category, in the menu's order. Dishes of an unknown category come last, under "Autres". */
export function categoriesCarte(
  { categories }: DonneesCuisine,
  plats: readonly PlatCuisine[],
): Categorie<PlatCuisine>[] {
  const rangee = ({ categorie }: Plat) => (categories.includes(categorie) ? categorie : AUTRES);
  return [...new Set([...categories, ...plats.map(rangee)])].map((nom) => ({
    nom,
    plats: plats.filter((plat) => rangee(plat) === nom),
  }));
}

function allergenes({ allergenes: texte, disponible }: PlatCuisine): HTMLElement[] {
  const complet = `Allergènes : ${texte}`;
  const ligne = el(
    "span",
    "tb-client-resto-allergenes",
    /aucun/i.test(texte) ? "Sans allergène déclaré" : complet,
  );
  ligne.title = complet;
  return disponible ? [ligne] : [ligne, el("span", "tb-client-resto-indispo2", "Indisponible aujourd’hui")];
}

const DESSIN: DessinPlat<PlatCuisine> = {
  nom: ({ nom }) => nom,
  photo: ({ image }) => photo(image),
  prix: ({ prix }) => el("span", "tb-client-resto-prix", montant(prix)),
  details: allergenes,
};

/** Content of the window that lists a category's dishes. */
export function fenetreCategorie(
  { nom, plats }: Categorie<PlatCuisine>,
  panier: Panier<PlatCuisine>,
  surChangement: () => void,
): { contenu: HTMLElement; maj: () => void } {
  const resumePanier = el("p", "tb-client-resto-fenetre-resume");
  resumePanier.setAttribute("aria-live", "polite");
  const vues = plats.map((plat) => {
    const vue = lignePlat(plat, panier, DESSIN, surChangement);
    vue.element.dataset.plat = plat.id;
    vue.element.setAttribute("role", "listitem");
    return vue;
  });
  const liste = el("div", "tb-client-resto-liste", ...vues.map(({ element }) => element));
  liste.setAttribute("role", "list");
  liste.setAttribute("aria-label", nom);
  const contenu = el("div", "tb-client-resto-fenetre", resumePanier, liste);
  contenu.id = "client-restaurant-categorie";
  contenu.dataset.categorie = nom;
  return {
    contenu,
    maj: () => {
      const lignes = panier.lignes();
      resumePanier.classList.toggle("plein", lignes.length > 0);
      resumePanier.textContent = `Panier : ${resume(lignes)}`;
      for (const vue of vues) vue.maj();
    },
  };
}
