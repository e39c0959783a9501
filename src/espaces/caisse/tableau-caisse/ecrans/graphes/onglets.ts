import { bouton, el, faits } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../commun/espaces/composants.ts";
import { marquerOnglet, rangeeOnglets } from "../../../../../commun/onglets.ts";
import type {} from "../../../../reception/tableau-reception/publie.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { barresActivites, montrerDernier } from "./activites.ts";

interface Vue {
  nom: string;
  titre: string;
  contenu: HTMLElement;
}

/** Room occupancy chart of the reception, taken out of its panel. */
function chambres(UI: Composants): Vue | null {
  const { QUORVEL_TABLEAU_RECEPTION, QUORVEL_RECEPTION } = window;
  if (!QUORVEL_TABLEAU_RECEPTION || !QUORVEL_RECEPTION) return null;
  const source = QUORVEL_TABLEAU_RECEPTION.panneauOccupation(
    UI,
    QUORVEL_RECEPTION,
    "caisse-occupation-source",
  );
  const corps = source.querySelector(".tb-panneau-corps");
  const contenu = el("div", "tb-occupation-graphique", ...(corps?.childNodes ?? []));
  contenu.id = "caisse-occupation-graphique";
  const nombre = source.querySelector(".tb-panneau-note")?.textContent ?? "";
  return { nom: "Chambres", titre: `Occupation des chambres · ${nombre}`, contenu };
}

const vues = (C: DonneesCaisse, UI: Composants): Vue[] =>
  [
    C.recettesActivites
      ? {
          nom: "Recettes",
          titre: "Recettes par activité · 10 dernières journées",
          contenu: barresActivites(C, "caisse-recettes-activites"),
        }
      : null,
    chambres(UI),
  ].filter((vue) => vue !== null);

/** Charts of the home page, one in each tab. null: no chart has data. */
export function blocGraphes(C: DonneesCaisse, UI: Composants): HTMLElement | null {
  const offertes = vues(C, UI);
  if (offertes.length === 0) return null;
  const titre = el("p", "tb-caisse-onglet-titre");
  const choisir = (choisi: number) => {
    marquerOnglet(liste, choisi, panneaux);
    titre.replaceChildren(...faits(offertes[choisi]?.titre ?? ""));
    const panneau = panneaux[choisi];
    if (panneau) montrerDernier(panneau);
  };
  const onglets = offertes.map(({ nom }, rang) => {
    const onglet = bouton(nom, "tb-caisse-onglet", () => choisir(rang));
    onglet.id = `caisse-onglet-${rang}`;
    return onglet;
  });
  const panneaux = offertes.map(({ contenu }, rang) => {
    const panneau = el("div", "tb-caisse-vue", contenu);
    panneau.id = `caisse-vue-${rang}`;
    return panneau;
  });
  const liste = rangeeOnglets("tb-caisse-onglets", "Graphiques", onglets);
  choisir(0);
  const bloc = el(
    "section",
    "tb-panneau tb-caisse-graphes",
    el("div", "tb-panneau-tete", liste),
    el("div", "tb-panneau-corps", titre, ...panneaux),
  );
  bloc.id = "caisse-graphes";
  bloc.ariaLabel = "Graphiques de l’accueil";
  return bloc;
}
