import { champRecherche } from "../../../../commun/champ-recherche.ts";
import { el } from "../../../../commun/elements.ts";
import { etatVide, noteEcran } from "../../../../commun/espaces/elements.ts";
import { compte, enMots, pluriel } from "../../../../commun/typographie.ts";
import { type ContexteArticles, ligneArticle, type OptionsLigne } from "./articles.ts";

export interface ArticleRecherche {
  o: OptionsLigne;
  /** Text that the search looks in. */
  texte: string;
}

interface ListeArticles extends HTMLElement {
  /** Applies the search again. */
  rafraichir(): void;
}

/** A list of articles under a search field. The search keeps the articles whose `texte` contains what is typed. */
export function listeAvecRecherche(
  ctx: ContexteArticles,
  id: string,
  items: readonly ArticleRecherche[],
  unite: string,
  note?: string,
  avant: readonly Node[] = [],
): ListeArticles {
  const lignes = items.map(({ o, texte }) => ({ ligne: ligneArticle(o, ctx), texte: enMots(texte) }));
  const compteur = el("p", "compteur");
  compteur.ariaLive = "polite";
  const conteneur = el("div", "cartes cui-lignes");
  conteneur.id = `${id}-lignes`;
  let cherche = "";

  const rafraichir = () => {
    const filtre = enMots(cherche);
    const visibles = lignes.filter(({ texte }) => texte.includes(filtre));
    compteur.textContent = compte(visibles.length, unite);
    if (filtre) compteur.append(` ${pluriel(visibles.length, "trouvé")}`);
    if (visibles.length > 0) return conteneur.replaceChildren(...visibles.map(({ ligne }) => ligne));
    const vide = etatVide(
      "Aucun résultat",
      filtre ? `Aucun élément ne correspond à « ${cherche} ».` : "Aucun élément.",
    );
    vide.id = `${id}-vide`;
    conteneur.replaceChildren(vide);
  };

  const recherche = champRecherche(
    { liste: id, libelle: "Recherche rapide", indication: "Recherche rapide…" },
    (saisie) => {
      cherche = saisie.trim();
      rafraichir();
    },
  );
  const liste = el(
    "div",
    "cui-liste",
    ...avant,
    recherche,
    compteur,
    conteneur,
    note ? noteEcran(note) : null,
  );
  liste.id = id;
  return Object.assign(liste, { rafraichir });
}
