import { montant, somme } from "../../../../../commun/argent.ts";
import { bouton, el, tableau } from "../../../../../commun/elements.ts";
import { dessinerIcone } from "../../../../../commun/icone.ts";
import * as traces from "../../../../../commun/traces.ts";
import { INSECABLE, milliers } from "../../../../../commun/typographie.ts";
import type { DonneesCaisse, RecetteActivites } from "../../../demo-caisse/publie.ts";
import { jourCourt } from "../../modele/dates.ts";
import { ACTIVITES_RA } from "../../modele/vocabulaire.ts";
import { annonce } from "../kit/elements.ts";

/** Top of the scale: a round amount, not lower than the highest bar. */
function hautEchelle(jours: readonly RecetteActivites[]): number {
  const plusHaute = Math.max(1, ...jours.flatMap((jour) => ACTIVITES_RA.map(([cle]) => jour[cle])));
  const pas = 10 ** Math.floor(Math.log10(plusHaute)) / 2;
  return Math.ceil(plusHaute / pas) * pas;
}

const enMilliers = (valeur: number): string =>
  valeur === 0 ? "0" : `${milliers(valeur / 1000)}${INSECABLE}k`;

function legende(jours: readonly RecetteActivites[]): HTMLElement {
  const liste = el(
    "ul",
    "tb-caisse-ra-legende",
    ...ACTIVITES_RA.map(([cle, nom, serie]) =>
      el(
        "li",
        null,
        el("span", `tb-caisse-ra-puce ${cle} tb-serie-${serie}`),
        el("span", "tb-caisse-ra-nom", nom),
        el("b", "tb-caisse-ra-total", montant(somme(jours, (jour) => jour[cle]))),
      ),
    ),
  );
  liste.ariaLabel = "Légende et total des 10 journées";
  return liste;
}

function donnees(jours: readonly RecetteActivites[]): HTMLElement {
  const table = tableau(["Journée", ...ACTIVITES_RA.map(([, nom]) => nom)]);
  table.className = "tb-caisse-ra-table";
  table.append(
    el(
      "tbody",
      null,
      ...[...jours]
        .reverse()
        .map((jour) =>
          el(
            "tr",
            null,
            el("td", null, jourCourt(jour.jour)),
            ...ACTIVITES_RA.map(([cle]) => el("td", null, milliers(jour[cle]))),
          ),
        ),
    ),
  );
  return el(
    "details",
    "tb-caisse-ra-donnees",
    el("summary", null, "Voir les données", dessinerIcone(traces.chevron, 18)),
    table,
    el("p", "tb-caisse-ra-unite", "Montants en FCFA · données fictives de démonstration."),
  );
}

/** Scrolls the chart to its right end, where the latest day is. */
export function montrerDernier(graphe: Element): void {
  setTimeout(() => {
    const defile = graphe.querySelector(".tb-caisse-ra-defile");
    if (defile) defile.scrollLeft = defile.scrollWidth;
  });
}

/** Bar chart with one bar for each activity and day. A tap on a bar shows its amount. */
export function barresActivites({ recettesActivites = [] }: DonneesCaisse, id: string): HTMLElement {
  const jours = [...recettesActivites].sort((a, b) => a.jour - b.jour);
  const haut = hautEchelle(jours);
  const detail = annonce("tb-caisse-ra-detail", `${id}-detail`);
  detail.textContent = "Touchez une barre pour afficher son montant.";

  const barre = (jour: RecetteActivites, [cle, nom, serie]: (typeof ACTIVITES_RA)[number]) => {
    const texte = `${jourCourt(jour.jour)} · ${nom} : ${montant(jour[cle])}`;
    const element = bouton("", `tb-caisse-ra-barre ${cle} tb-serie-${serie}`, () => {
      graphe.querySelector(".tb-caisse-ra-barre.actif")?.classList.remove("actif");
      element.classList.add("actif");
      detail.textContent = texte;
    });
    element.style.height = `${Math.max(2, Math.round((jour[cle] / haut) * 100))}%`;
    element.ariaLabel = texte;
    element.title = texte;
    element.dataset.montant = String(jour[cle]);
    return element;
  };
  const colonnes = jours.map((jour) => {
    const colonne = el(
      "div",
      "tb-caisse-ra-jour",
      el("div", "tb-caisse-ra-barres", ...ACTIVITES_RA.map((activite) => barre(jour, activite))),
      el("span", "tb-caisse-ra-date", jour.jour === 0 ? "Auj." : jourCourt(jour.jour)),
    );
    colonne.dataset.jour = String(jour.jour);
    return colonne;
  });
  const defile = el("div", "tb-caisse-ra-defile", el("div", "tb-caisse-ra-graphe", ...colonnes));
  defile.tabIndex = 0;
  defile.setAttribute("role", "region");
  defile.ariaLabel = "Recettes par activité des 10 dernières journées (graphique défilant)";
  const axe = el(
    "div",
    "tb-caisse-ra-axe",
    ...[haut, haut / 2, 0].map((v) => el("span", null, enMilliers(v))),
  );
  axe.ariaHidden = "true";
  const graphe = el(
    "div",
    "tb-caisse-ra",
    legende(jours),
    el("div", "tb-caisse-ra-cadre", axe, defile),
    detail,
    donnees(jours),
  );
  graphe.id = id;
  montrerDernier(graphe);
  return graphe;
}
