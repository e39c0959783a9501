import type { ArticleStock, DonneesStock, MouvementStock } from "../../demo-stock/publie.ts";

/** Quantity that came in or went out today, for one article or for all. */
export const quantiteDuJour = (
  { mouvements }: DonneesStock,
  type: MouvementStock["type"],
  article?: ArticleStock,
): number =>
  mouvements
    .filter((un) => un.type === type && (!article || un.article === article.ref))
    .reduce((total, { quantite }) => total + quantite, 0);

/** Stock of an article at the start of the day. */
export const debutJour = (S: DonneesStock, article: ArticleStock): number =>
  article.stock - quantiteDuJour(S, "Entrée", article) + quantiteDuJour(S, "Sortie", article);
