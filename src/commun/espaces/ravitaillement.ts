import type { ArticleARavitailler } from "./contexte.ts";

/** What a supply request asks for: an article should have twice its alert threshold. */
export const aDemander = ({ seuil, stock }: Pick<ArticleARavitailler, "seuil" | "stock">): number =>
  Math.max(1, seuil * 2 - stock);
