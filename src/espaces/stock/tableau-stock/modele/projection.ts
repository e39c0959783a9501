import type { Catalogue, ElementListe } from "../../../../commun/espaces/catalogue.ts";
import { exigerModule, trouverModule } from "../../../../commun/espaces/modules.ts";
import { joindre, minuscule, qte } from "../../../../commun/typographie.ts";
import type {} from "../../../../donnees/demo-donnees/publie.ts";
import type { ArticleStock, DemandeStock, DonneesStock } from "../../demo-stock/publie.ts";
import { compter, etat } from "./articles.ts";
import { demandee, suivie } from "./demandes.ts";
import { ficheArticle, lignesDemande } from "./fiches.ts";
import { TON, TON_TRANSFERT } from "./vocabulaire.ts";

const VOIR = "Voir le détail";

const quantite = ({ stock, unite }: ArticleStock) => qte(stock, unite);
const etatEtTon = (article: ArticleStock) => ({ etat: etat(article), ton: TON[etat(article)] });

const elementArticle = (S: DonneesStock, article: ArticleStock): ElementListe => ({
  titre: article.nom,
  reference: article.ref,
  categorie: article.categorie || "Autres",
  sous: joindre(article.emplacement, quantite(article)),
  ...etatEtTon(article),
  ref: article.ref,
  image: article.image,
  fiche: ficheArticle(S, article),
});

/** An article in the kitchen's list. Keep the parts of `sous` in order: the kitchen reads the second as the place. */
const elementCuisine = (article: ArticleStock): ElementListe => {
  const { nom, ref, emplacement, image } = article;
  return {
    titre: nom,
    ref,
    stock: quantite(article),
    sous: joindre(ref, minuscule(emplacement), quantite(article)),
    ...etatEtTon(article),
    image,
  };
};

const titreDemande = ({ ref }: DemandeStock) => `Demande ${ref}`;

function elementDemande(S: DonneesStock, demande: DemandeStock): ElementListe {
  const { type, origine, destination } = demande;
  const combien = `${demandee(demande)} ${type === "Ravitaillement" ? "unités" : "articles"}`;
  const resume = joindre(`${origine} → ${destination}`, combien);
  const commun = { titre: titreDemande(demande), etat: demande.etat, ton: TON_TRANSFERT[demande.etat] };
  return suivie(demande)
    ? {
        ...commun,
        sous: joindre(resume, `reçu ${demande.recu}`, demande.par),
        actions: [VOIR],
        fiche: lignesDemande(S, demande),
      }
    : { ...commun, sous: resume, actions: [VOIR, "Annuler"] };
}

/** Copies the current stock into the catalogue, which the pages read. */
export function projeter(
  D: Catalogue | undefined = window.QUORVEL_DEMO,
  S: DonneesStock | undefined = window.QUORVEL_STOCK,
): void {
  if (!D || !S) throw new Error("modèle du stock incomplet");
  const { articles, critique, rupture } = compter(S);
  const tableau = exigerModule(D, "stock/tableau", "indicateurs");
  const liste = exigerModule(D, "stock/articles", "liste");
  const transferts = exigerModule(D, "stock/transferts", "liste");
  tableau.tuiles = [
    { libelle: "Articles", valeur: `${articles}` },
    { libelle: "Stock critique", valeur: `${critique}` },
    { libelle: "Rupture de stock", valeur: `${rupture}` },
  ];
  liste.elements = S.articles.map((article) => elementArticle(S, article));
  for (const demande of S.transferts) {
    const connu = transferts.elements.find(({ titre }) => titre === titreDemande(demande));
    if (!connu) transferts.elements.unshift(elementDemande(S, demande));
    // The list has this request already. Only the requests that `suivie` accepts can have changed.
    else if (suivie(demande)) Object.assign(connu, elementDemande(S, demande));
  }
  const cuisine = trouverModule(D, "cuisine/articles");
  if (cuisine?.type === "liste") {
    cuisine.elements = S.articles.filter(({ service }) => service === "Cuisine").map(elementCuisine);
  }
}
