import { auToucher } from "../appui.ts";
import { bouton, el, nomDePlat } from "../elements.ts";
import { compte } from "../typographie.ts";
import type { Panier, PlatMenu } from "./panier.ts";
import type { VuePanier } from "./plats.ts";

export interface Categorie<P extends PlatMenu> {
  nom: string;
  plats: readonly P[];
}

function tuile<P extends PlatMenu>(
  { nom, plats }: Categorie<P>,
  panier: Panier<P>,
  image: HTMLImageElement,
  ouvrir: () => void,
): VuePanier {
  const epuises = plats.filter(({ disponible }) => !disponible).length;
  const choisis = el("span", "tb-client-resto-cat-choix");
  image.classList.add("tb-client-resto-cat-image");
  const element = bouton("", "tb-client-resto-cat");
  element.dataset.categorie = nom;
  element.setAttribute("aria-haspopup", "dialog");
  element.append(
    image,
    el("b", "tb-client-resto-cat-nom", nomDePlat(nom)),
    el(
      "small",
      "tb-client-resto-cat-nb",
      compte(plats.length, "plat") + (epuises ? ` · ${compte(epuises, "indisponible")}` : ""),
    ),
    choisis,
  );
  auToucher(element, ouvrir);
  const maj = () => {
    const articles = plats.reduce((somme, plat) => somme + panier.quantite(plat), 0);
    choisis.textContent = String(articles);
    choisis.setAttribute("aria-label", compte(articles, "choisi"));
    choisis.hidden = articles === 0;
    element.classList.toggle("choisi", articles > 0);
  };
  return { element, maj };
}

/** Draws the menu: one button for each category that has dishes. */
export function categories<P extends PlatMenu>(
  liste: readonly Categorie<P>[],
  panier: Panier<P>,
  photo: (plats: readonly P[]) => HTMLImageElement,
  ouvrir: (categorie: Categorie<P>) => void,
): VuePanier {
  const vues = liste
    .filter(({ plats }) => plats.length > 0)
    .map((categorie) => tuile(categorie, panier, photo(categorie.plats), () => ouvrir(categorie)));
  const element = el("div", "tb-client-resto-carte", ...vues.map((vue) => vue.element));
  element.id = "client-restaurant-carte";
  return {
    element,
    maj: () => {
      for (const vue of vues) vue.maj();
    },
  };
}
