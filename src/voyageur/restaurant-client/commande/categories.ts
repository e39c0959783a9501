import { bouton, el } from "../../../commun/elements.ts";
import { compte } from "../../../commun/typographie.ts";
import type { CarteRestaurant, PlatCarte } from "../donnees.ts";
import { photoPlat } from "../images.ts";
import type { Panier } from "./panier.ts";
import type { VuePanier } from "./plats.ts";

function categorie(nom: string, plats: PlatCarte[], panier: Panier, ouvrir: () => void): VuePanier {
  const epuises = plats.filter(({ disponible }) => !disponible).length;
  const choisis = el("span", "rs-cat-choisis");
  const element = bouton("", "rs-cat", ouvrir);
  element.append(
    photoPlat(plats.find(({ image }) => image)),
    el("b", null, nom),
    el(
      "small",
      null,
      compte(plats.length, "plat") + (epuises ? ` · ${compte(epuises, "indisponible")}` : ""),
    ),
    choisis,
  );
  const maj = () => {
    const articles = plats.reduce((somme, plat) => somme + panier.quantite(plat), 0);
    choisis.textContent = String(articles);
    choisis.hidden = articles === 0;
    element.classList.toggle("choisie", articles > 0);
  };
  return { element, maj };
}

/** The menu, a button a category; one without dishes is left out. */
export function categories(
  carte: CarteRestaurant,
  panier: Panier,
  ouvrir: (nom: string, plats: PlatCarte[]) => void,
): VuePanier {
  const vues = carte.categories.flatMap((nom) => {
    const plats = carte.plats.filter((plat) => plat.categorie === nom);
    return plats.length > 0 ? [categorie(nom, plats, panier, () => ouvrir(nom, plats))] : [];
  });
  const element = el("div", "rs-cats", ...vues.map((vue) => vue.element));
  element.id = "client-restaurant-carte";
  return {
    element,
    maj: () => {
      for (const vue of vues) vue.maj();
    },
  };
}
