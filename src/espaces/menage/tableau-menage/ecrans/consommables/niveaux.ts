import { el } from "../../../../../commun/elements.ts";
import { badge } from "../../../../../commun/espaces/elements.ts";
import { repartition } from "../../../../../commun/espaces/repartition.ts";
import { pluriel, qte } from "../../../../../commun/typographie.ts";
import type { ArticleConsommable, DonneesMenage } from "../../../demo-menage/publie.ts";
import { articleFaible, articlesFaibles } from "../../modele/demandes.ts";
import { panneauNote } from "../kit.ts";

function nomIllustre({ nom, image }: ArticleConsommable): Node {
  const nomme = el("span", "menage-article");
  if (image) {
    const illustration = el("img");
    illustration.src = image;
    illustration.alt = "";
    illustration.width = illustration.height = 40;
    nomme.append(illustration);
  }
  nomme.append(nom);
  return nomme;
}

export function panneauNiveaux(M: DonneesMenage): HTMLElement {
  const faibles = articlesFaibles(M);
  const noms = faibles.map(({ nom }) => nom).join(", ");
  const resume = el(
    "p",
    "tb-note",
    faibles.length > 0
      ? `${faibles.length} ${pluriel(faibles.length, "article")} en stock faible : ${noms}.`
      : "Aucun article en stock faible.",
  );
  if (faibles.length > 0) resume.setAttribute("role", "note");
  return panneauNote(
    {
      titre: "Niveaux de stock",
      icone: "liste",
      note: faibles.length > 0 ? `${faibles.length} en stock faible` : "Normal",
    },
    [
      resume,
      repartition(
        "Stock et seuil d’alerte (stock faible si stock ≤ seuil)",
        ["Article", "Stock", "Seuil", "État"],
        (M.consommables ?? []).map((article) => [
          nomIllustre(article),
          qte(article.stock, article.unite),
          qte(article.seuil, article.unite),
          articleFaible(article) ? badge("Stock faible", "alerte") : badge("Normal", "ok"),
        ]),
        { classe: "menage-niveaux" },
      ),
    ],
  ).panneau;
}
