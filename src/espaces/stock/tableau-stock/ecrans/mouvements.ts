import { el } from "../../../../commun/elements.ts";
import { initiales } from "../../../../commun/noms.ts";
import { joindre, milliers, qte } from "../../../../commun/typographie.ts";
import type { ArticleRecherche } from "../../../cuisine/tableau-cuisine/ecrans/liste.ts";
import type { DonneesStock, MouvementStock } from "../../demo-stock/publie.ts";
import { article } from "../modele/articles.ts";
import type { BilanArticle } from "../modele/compte-rendu.ts";
import { debutJour } from "../modele/mouvements.ts";
import { presentation } from "./jeu.ts";

export function itemMouvement(S: DonneesStock, mouvement: MouvementStock): ArticleRecherche[] {
  const { ref, heure, type, quantite, detail } = mouvement;
  const bouge = article(S, mouvement.article);
  if (!bouge) return [];
  const entree = type === "Entrée";
  const { nom, image } = bouge;
  return [
    {
      texte: [ref, type, nom, detail].join(" "),
      o: {
        titre: nom,
        image,
        icone: initiales(nom),
        principal: `${entree ? "+" : "−"}${qte(quantite, bouge.unite)}`,
        etat: type,
        ton: entree ? "ok" : "actif",
        cle: ref,
        secondaires: [joindre(heure, detail), ref],
        detail: () =>
          presentation().fiche(image, [
            ["Mouvement", ref],
            ["Type", type],
            ["Article", `${nom} (${bouge.ref})`],
            ["Quantité", qte(quantite, bouge.unite)],
            ["Heure", heure],
            [entree ? "Fournisseur" : "Destination", detail],
            ["Stock en début de journée", qte(debutJour(S, bouge), bouge.unite)],
            ["Stock actuel", qte(bouge.stock, bouge.unite)],
          ]),
      },
    },
  ];
}

/** List with the day's balance of each article: "Riz 25 kg : début 16 + entrées 0 − sorties 2 = 14 sacs". */
export function bilanArticles(bilans: readonly BilanArticle[]): HTMLElement {
  const liste = el(
    "ul",
    "stock-bilan",
    ...bilans.map(({ article: un, debut, entree, sortie, fin }) =>
      el(
        "li",
        null,
        el("b", null, un.nom),
        ` : début ${milliers(debut)} + entrées ${milliers(entree)} − sorties ${milliers(sortie)} = `,
        el("b", null, qte(fin, un.unite)),
      ),
    ),
  );
  liste.id = "stock-cr-bilan";
  return liste;
}
