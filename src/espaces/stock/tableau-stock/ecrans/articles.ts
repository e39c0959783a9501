import type { ActionFiche } from "../../../../commun/espaces/contexte.ts";
import { initiales } from "../../../../commun/noms.ts";
import { joindre, milliers, qte } from "../../../../commun/typographie.ts";
import type { OptionsLigne } from "../../../cuisine/tableau-cuisine/ecrans/articles.ts";
import type { ArticleRecherche } from "../../../cuisine/tableau-cuisine/ecrans/liste.ts";
import type { ArticleStock, DonneesStock } from "../../demo-stock/publie.ts";
import { etat } from "../modele/articles.ts";
import { demandeActive } from "../modele/demandes.ts";
import { debutJour, quantiteDuJour } from "../modele/mouvements.ts";
import { TON } from "../modele/vocabulaire.ts";
import { presentation } from "./jeu.ts";

function ligneArt(
  S: DonneesStock,
  article: ArticleStock,
  suite?: string,
  actions: readonly ActionFiche[] = [],
): OptionsLigne {
  const { ref, nom, stock, seuil, emplacement, service, image } = article;
  return {
    titre: nom,
    image,
    icone: initiales(nom),
    etat: etat(article),
    ton: TON[etat(article)],
    cle: ref,
    secondaires: [
      joindre(`Stock : ${qte(stock, article.unite)}`, `seuil ${milliers(seuil)}`),
      joindre(emplacement, service),
      suite,
    ],
    actions,
    detail: () =>
      presentation().fiche(
        image,
        [
          ["Article", nom],
          ["Référence", ref],
          ["Stock disponible", qte(stock, article.unite)],
          ["Seuil d’alerte", qte(seuil, article.unite)],
          ["État", etat(article)],
          ["Emplacement", emplacement],
          ["Service", service],
          ["Stock en début de journée", qte(debutJour(S, article), article.unite)],
          ["Entrées du jour", milliers(quantiteDuJour(S, "Entrée", article))],
          ["Sorties du jour", milliers(quantiteDuJour(S, "Sortie", article))],
        ],
        `Illustration : ${nom}`,
      ),
  };
}

export const itemArticle = (S: DonneesStock, article: ArticleStock): ArticleRecherche => ({
  o: ligneArt(S, article),
  texte: [article.nom, article.ref, article.emplacement, article.service, etat(article)].join(" "),
});

/** Row of an article that runs short, with its current request or an action to make one. */
export function itemAlerte(S: DonneesStock, article: ArticleStock, demander: ActionFiche): ArticleRecherche {
  const active = demandeActive(S, article);
  return {
    o: active
      ? ligneArt(S, article, `Demande ${active.ref} en attente`)
      : ligneArt(S, article, "Aucune demande en attente", [demander]),
    texte: [article.nom, article.ref, etat(article)].join(" "),
  };
}
