import type { ArticleStock, DonneesStock } from "../../demo-stock/publie.ts";
import { demandesMenage } from "./menage.ts";
import { verifier } from "./verifier.ts";
import type { EtatArticle } from "./vocabulaire.ts";

export interface CompteursStock {
  articles: number;
  disponible: number;
  critique: number;
  rupture: number;
  /** Requests that nobody has taken in charge, those of the cleaning workspace included. */
  enAttente: number;
}

export const article = ({ articles }: DonneesStock, ref: string): ArticleStock | undefined =>
  articles.find((un) => un.ref === ref);

export function etat({ stock, seuil }: Pick<ArticleStock, "stock" | "seuil">): EtatArticle {
  if (stock === 0) return "Rupture";
  return stock <= seuil ? "Critique" : "Disponible";
}

export function compter(S: DonneesStock): CompteursStock {
  verifier(S);
  const dans = (cherche: EtatArticle) => S.articles.filter((un) => etat(un) === cherche).length;
  const enAttente = [
    ...S.transferts.map((demande) => demande.etat),
    ...demandesMenage().map(({ statut }) => statut),
  ].filter((un) => un === "En attente").length;
  return {
    articles: S.articles.length,
    disponible: dans("Disponible"),
    critique: dans("Critique"),
    rupture: dans("Rupture"),
    enAttente,
  };
}

/** Articles that run short, the most urgent first. */
export function alertes(S: DonneesStock): ArticleStock[] {
  verifier(S);
  const reste = ({ stock, seuil }: ArticleStock) => (stock === 0 ? -1 : stock / seuil);
  return S.articles.filter((un) => etat(un) !== "Disponible").sort((a, b) => reste(a) - reste(b));
}
