import { bouton, el } from "../../../commun/elements.ts";
import type { ElementListe, Module } from "../../../commun/espaces/catalogue.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { compte } from "../../../commun/typographie.ts";
import type {} from "../../../espaces/stock/demo-stock/publie.ts";
import { rendreListe } from "./listes.ts";

type ModuleListe = Extract<Module, { type: "liste" }>;

function boutonCategorie(
  nom: string,
  articles: readonly ElementListe[],
  ouvrir: () => void,
): HTMLButtonElement {
  const nombre = compte(articles.length, "article");
  const aSurveiller = articles.filter(({ etat }) => etat !== "Disponible").length;
  const alerte = aSurveiller > 0 ? `${aSurveiller} à surveiller` : null;
  const element = bouton("", "stock-categorie", ouvrir);
  element.dataset.categorie = nom;
  element.ariaLabel = `${nom} : ${nombre}${alerte ? `, ${alerte}` : ""}. Afficher les articles`;
  element.append(
    el("span", "stock-categorie-nom", nom),
    el("span", "stock-categorie-nombre", nombre),
    ...(alerte ? [badge(alerte, "alerte")] : []),
  );
  return element;
}

/** Draws the stock's articles: the categories first, then the articles of the one chosen. */
export function rendreCategoriesStock(module: ModuleListe, bloc: HTMLElement): void {
  const zone = el("div", "stock-categories-zone");
  zone.id = "stock-categories-zone";
  bloc.append(zone);
  const { elements } = module;
  const connues = window.QUORVEL_STOCK?.categories ?? [];
  const categories = [...new Set([...connues, ...elements.flatMap(({ categorie = [] }) => categorie)])];
  const articlesDe = (nom: string) => elements.filter(({ categorie }) => categorie === nom);

  const montrerCategories = () => {
    const grille = el(
      "div",
      "stock-categories",
      ...categories
        .map((nom) => ({ nom, articles: articlesDe(nom) }))
        .filter(({ articles }) => articles.length > 0)
        .map(({ nom, articles }) => boutonCategorie(nom, articles, () => montrerArticles(nom, articles))),
    );
    grille.id = "stock-categories";
    const decompte = `${categories.length} catégories · ${elements.length} articles`;
    zone.replaceChildren(el("p", "compteur", decompte), grille);
  };
  const montrerArticles = (nom: string, articles: ElementListe[]) => {
    const retour = bouton("‹ Retour aux catégories", "bouton secondaire stock-categories-retour", () => {
      montrerCategories();
      zone.querySelector("button")?.focus();
    });
    retour.id = "stock-categories-retour";
    const titre = el("h2", "stock-categorie-titre", nom);
    titre.id = "stock-categorie-titre";
    titre.tabIndex = -1;
    zone.replaceChildren(retour, titre);
    rendreListe({ ...module, elements: articles }, zone, `${module.id}-${categories.indexOf(nom)}`);
    titre.focus({ preventScroll: true });
  };
  montrerCategories();
}
