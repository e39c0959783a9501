import { bouton, el } from "../../../../../commun/elements.ts";
import type { Composants } from "../../../../../systeme/composants/publie.ts";
import type {} from "../../../../reception/tableau-reception/publie.ts";
import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { barresActivites, montrerDernier } from "./activites.ts";

interface Vue {
  nom: string;
  titre: string;
  contenu: HTMLElement;
}

/** The ring of the reception, out of its panel. */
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

/** The charts of the home, one at a time. */
export function blocGraphes(C: DonneesCaisse, UI: Composants): HTMLElement | null {
  const offertes = vues(C, UI);
  if (offertes.length === 0) return null;
  const titre = el("p", "tb-caisse-onglet-titre");
  const choisir = (choisi: number) => {
    for (const [rang, onglet] of onglets.entries()) {
      onglet.ariaSelected = String(rang === choisi);
      onglet.tabIndex = rang === choisi ? 0 : -1;
    }
    for (const [rang, panneau] of panneaux.entries()) panneau.hidden = rang !== choisi;
    titre.textContent = offertes[choisi]?.titre ?? "";
    const panneau = panneaux[choisi];
    if (panneau) montrerDernier(panneau);
  };
  const onglets = offertes.map(({ nom }, rang) => {
    const onglet = bouton(nom, "tb-caisse-onglet", () => choisir(rang));
    onglet.id = `caisse-onglet-${rang}`;
    onglet.setAttribute("role", "tab");
    onglet.setAttribute("aria-controls", `caisse-vue-${rang}`);
    onglet.addEventListener("keydown", ({ key }) => {
      const pas = { ArrowRight: 1, ArrowLeft: -1 }[key];
      if (pas === undefined) return;
      const voisin = (rang + pas + onglets.length) % onglets.length;
      choisir(voisin);
      onglets[voisin]?.focus();
    });
    return onglet;
  });
  const panneaux = offertes.map(({ contenu }, rang) => {
    const panneau = el("div", "tb-caisse-vue", contenu);
    panneau.id = `caisse-vue-${rang}`;
    panneau.setAttribute("role", "tabpanel");
    panneau.setAttribute("aria-labelledby", `caisse-onglet-${rang}`);
    return panneau;
  });
  const liste = el("div", "tb-caisse-onglets", ...onglets);
  liste.setAttribute("role", "tablist");
  liste.ariaLabel = "Graphiques";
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
