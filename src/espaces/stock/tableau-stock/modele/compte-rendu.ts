import type { ArticleStock, DonneesStock, MouvementStock } from "../../demo-stock/publie.ts";
import { debutJour, quantiteDuJour } from "./mouvements.ts";
import { verifier } from "./verifier.ts";

/** Balance of an article that moved today. */
export interface BilanArticle {
  article: ArticleStock;
  debut: number;
  entree: number;
  sortie: number;
  fin: number;
}

interface CompteRenduStock {
  /** Number of "Entrée" movements. `quantiteEntree` adds up their quantities, whatever the units. */
  entrees: number;
  quantiteEntree: number;
  sorties: number;
  quantiteSortie: number;
  articles: BilanArticle[];
}

export function compteRendu(S: DonneesStock): CompteRenduStock {
  verifier(S);
  const nombre = (type: MouvementStock["type"]) => S.mouvements.filter((un) => un.type === type).length;
  const touches = new Set(S.mouvements.map(({ article }) => article));
  return {
    entrees: nombre("Entrée"),
    quantiteEntree: quantiteDuJour(S, "Entrée"),
    sorties: nombre("Sortie"),
    quantiteSortie: quantiteDuJour(S, "Sortie"),
    articles: S.articles
      .filter(({ ref }) => touches.has(ref))
      .map((article) => ({
        article,
        debut: debutJour(S, article),
        entree: quantiteDuJour(S, "Entrée", article),
        sortie: quantiteDuJour(S, "Sortie", article),
        fin: article.stock,
      })),
  };
}
