import { montant } from "../../../../commun/argent.ts";
import type { ElementListe } from "../../../../commun/espaces/catalogue.ts";
import type { IdModule } from "../../../../commun/espaces/cles.ts";
import type { ContexteCuisine } from "../../../../commun/espaces/contexte.ts";
import { milliers, pluriel } from "../../../../commun/typographie.ts";
import { ventesCommandes } from "../modele/commandes.ts";
import { fiche } from "./articles.ts";
import { jeuCuisine } from "./jeu.ts";
import { type ArticleRecherche, listeAvecRecherche } from "./liste.ts";

type Lignes = Parameters<typeof fiche>[1];

/** Words of a module's list: what it counts, and the note below it. */
interface Genre {
  unite: string;
  note?: string;
}

const GENRES: Readonly<Partial<Record<IdModule, Genre>>> = {
  recettes: {
    unite: "recette",
    note: "Illustrations et prix de démonstration : ce ne sont ni des photos ni des tarifs réels.",
  },
  ruptures: { unite: "rupture", note: "Ruptures de démonstration : aucun stock réel n’est consulté." },
  articles: {
    unite: "article",
    note: "Stocks de démonstration en lecture seule : quantités et illustrations fictives.",
  },
};

const sansReference = (sous: string): string => sous.replace(/^ART-[A-Z\d-]+ · /, "");

const lignesArticle = ({ titre, ref, stock, sous, etat }: ElementListe): Lignes => [
  ["Article", titre],
  ["Référence", ref],
  ["Stock disponible", stock],
  ["Emplacement", sous.split(" · ")[1]],
  ["État", etat],
];

function lignesPlat(element: ElementListe, enRupture: boolean): Lignes {
  const C = jeuCuisine();
  const { titre, prix, sous, etat } = element;
  const plat = C.plats.find(({ id }) => id === element.plat);
  const vendus = plat && (ventesCommandes(C).get(plat.id) ?? 0);
  return [
    ["Plat", titre],
    ["Prix de vente", plat ? montant(plat.prix) : prix],
    ["Coût de revient (démonstration)", plat && montant(plat.cout)],
    ["Marge par portion", plat && montant(plat.prix - plat.cout)],
    ["Allergènes", plat?.allergenes ?? sous.replace(/^Allergènes : /, "")],
    ["Vendus aujourd’hui", vendus === undefined ? null : `${milliers(vendus)} ${pluriel(vendus, "portion")}`],
    ["Disponibilité", etat],
    ["Raison", enRupture ? sous : null],
  ];
}

/** The page of a module that is a list: the menu, the dishes out of stock, or the articles in stock. */
export function construireListeModule(ctx: ContexteCuisine): HTMLElement {
  const { module, estConsultation } = ctx;
  const { unite, note } = GENRES[module.id] ?? { unite: "élément" };
  const enStock = module.id === "articles";
  const enRupture = module.id === "ruptures";
  const elements = "elements" in module ? module.elements : [];
  const communes = ("actions" in module && module.actions) || [];

  const item = (element: ElementListe): ArticleRecherche => {
    const { titre, sous, ref, etat, ton, prix, stock, plat, image } = element;
    const secondaires = enStock ? [sansReference(sous)] : [sous, enRupture && prix ? `Prix : ${prix}` : null];
    const principal = enStock ? undefined : (prix ?? stock);
    return {
      texte: [titre, sous, ref, etat, prix, stock].filter(Boolean).join(" "),
      o: {
        titre,
        ...(image && { image }),
        ...(principal && { principal }),
        secondaires,
        etat,
        ton,
        cle: ref ?? plat ?? titre,
        // Actions that only show details are left out: a tap on the row shows them already.
        actions: (element.actions ?? communes).filter((action) => !estConsultation?.(action)),
        detail: () =>
          fiche(
            image,
            enStock ? lignesArticle(element) : lignesPlat(element, enRupture),
            `Illustration : ${titre}`,
          ),
      },
    };
  };
  return listeAvecRecherche(ctx, `cui-${module.id}`, elements.map(item), unite, note);
}
