import { exiger, naturel, positif, references } from "../../../../commun/espaces/verification.ts";
import { possede } from "../../../../commun/lecture.ts";
import type {
  ArticleStock,
  DemandeRavitaillement,
  DemandeStock,
  DonneesStock,
} from "../../demo-stock/publie.ts";
import { demandee, suivie } from "./demandes.ts";
import { debutJour } from "./mouvements.ts";
import { ETATS_RAVITAILLEMENT, MOTIF_MIN, ROLES_CREATION } from "./vocabulaire.ts";

function verifierSuivi(demande: DemandeRavitaillement): void {
  const { ref, etat, recu, motif = "", historique, par, role } = demande;
  const demandes = demandee(demande);
  exiger(
    naturel(recu) && recu <= demandes && (etat !== "Reçue" || recu === demandes),
    "quantités incohérentes : ",
    ref,
  );
  exiger(etat !== "Annulée" || motif.trim().length >= MOTIF_MIN, "annulation sans motif : ", ref);
  exiger(
    Array.isArray(historique) && historique.length > 0 && par && possede(ROLES_CREATION, role),
    "demande sans auteur ou sans historique : ",
    ref,
  );
}

function verifierDemande(
  { etatsTransfert }: DonneesStock,
  articles: ReadonlyMap<string, ArticleStock>,
  demande: DemandeStock,
): void {
  const { ref, type, etat, lignes } = demande;
  const etats: readonly string[] = type === "Ravitaillement" ? ETATS_RAVITAILLEMENT : etatsTransfert;
  exiger(
    etats.includes(etat) &&
      lignes?.length &&
      lignes.every(([article, nombre]) => articles.has(article) && positif(nombre)),
    "demande incohérente : ",
    ref,
  );
  if (suivie(demande)) verifierSuivi(demande);
}

/**
 * Throws an error that names the faulty record when the stock's data are inconsistent; else returns the articles by
 * reference.
 */
export function verifier(S: DonneesStock | null | undefined): Map<string, ArticleStock> {
  exiger(
    S && [S.articles, S.transferts, S.mouvements].every((liste) => Array.isArray(liste)),
    "modèle du stock incomplet",
  );
  const articles = new Map(S.articles.map((article) => [article.ref, article]));
  const nouvelArticle = references();
  for (const { ref, nom, unite, stock, seuil } of S.articles) {
    exiger(nouvelArticle(ref), "article en double ou sans référence : ", ref);
    exiger(nom && unite && naturel(stock) && naturel(seuil), "article incomplet : ", ref);
  }
  const nouvelleDemande = references();
  for (const demande of S.transferts) {
    exiger(nouvelleDemande(demande.ref), "demande en double ou sans référence : ", demande.ref);
    verifierDemande(S, articles, demande);
  }
  const nouveauMouvement = references();
  for (const { ref, type, article, quantite: nombre } of S.mouvements) {
    exiger(nouveauMouvement(ref), "mouvement en double ou sans référence : ", ref);
    exiger(
      ["Entrée", "Sortie"].includes(type) && articles.has(article) && positif(nombre),
      "mouvement incohérent : ",
      ref,
    );
  }
  for (const article of S.articles) {
    exiger(debutJour(S, article) >= 0, "mouvements incohérents avec le stock : ", article.ref);
  }
  return articles;
}
