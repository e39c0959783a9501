import type { ArticleStock, DonneesStock, MouvementStock } from "../../demo-stock/publie.ts";

/** What came in or went out today. */
export const quantiteDuJour = (
  { mouvements }: DonneesStock,
  type: MouvementStock["type"],
  article?: ArticleStock,
): number =>
  mouvements
    .filter((un) => un.type === type && (!article || un.article === article.ref))
    .reduce((total, { quantite }) => total + quantite, 0);

/** What the day started with. */
export const debutJour = (S: DonneesStock, article: ArticleStock): number =>
  article.stock - quantiteDuJour(S, "Entrée", article) + quantiteDuJour(S, "Sortie", article);
