import { bouton, el } from "../../../../commun/elements.ts";
import { ETATS_CHAMBRE, LIB_ETAT } from "../../../../commun/espaces/chambres.ts";
import type { ContexteReception } from "../../../../commun/espaces/contexte.ts";
import { compteLie, joindre } from "../../../../commun/typographie.ts";
import type { Chambre, PlanHotel } from "../../demo-reception/publie.ts";
import { calculer } from "../modele/figures.ts";
import { planHotel } from "../modele/plan.ts";

/** Room states in the order of the legend: free rooms first. */
const ORDRE = ["disponible", ...ETATS_CHAMBRE.filter((etat) => etat !== "disponible")] as const;

/**
 * Name of the guest who has the room. If one guest leaves today and the next has already arrived, the name of the next.
 */
function occupant({ sejours }: PlanHotel, numero: string): string {
  const [dernier] = sejours
    .filter(({ chambre, arrivee, depart }) => chambre === numero && arrivee <= 0 && depart >= 0)
    .sort((un, autre) => autre.arrivee - un.arrivee);
  return dernier?.client ?? LIB_ETAT.occupee;
}

function tuile(plan: PlanHotel, { numero, type, etat }: Chambre): HTMLElement {
  const information = etat === "occupee" ? occupant(plan, numero) : LIB_ETAT[etat];
  const element = el(
    "li",
    `tb-plan-tuile tb-plan-${etat}`,
    el("b", "tb-plan-numero", numero),
    el("small", null, type),
    el("span", null, information),
  );
  element.title = joindre(`Chambre ${numero}`, type, information);
  return element;
}

function sectionEtage(plan: PlanHotel, etage: number): HTMLElement {
  const chambres = plan.chambres.filter((chambre) => chambre.etage === etage);
  const occupees = chambres.filter(({ etat }) => etat === "occupee").length;
  return el(
    "section",
    null,
    el(
      "div",
      "tb-plan-tete",
      el("h3", null, `Étage ${etage}`),
      el("span", null, joindre(compteLie(chambres.length, "chambre"), compteLie(occupees, "occupée"))),
    ),
    el("ul", "tb-plan-grille", ...chambres.map((chambre) => tuile(plan, chambre))),
  );
}

/** Buttons that show one floor, or all of them. */
function filtres(sections: ReadonlyMap<number, HTMLElement>): HTMLElement {
  const choix: [string, number | undefined][] = [
    ["Tous", undefined],
    ...[...sections.keys()].map((etage): [string, number] => [`Étage ${etage}`, etage]),
  ];
  const montrer = (voulu: number | undefined) => {
    for (const [etage, section] of sections) section.hidden = voulu !== undefined && etage !== voulu;
    for (const [rang, filtre] of boutons.entries()) filtre.ariaPressed = String(choix[rang]?.[1] === voulu);
  };
  const boutons = choix.map(([texte, etage]) => bouton(texte, null, () => montrer(etage)));
  montrer(choix[1]?.[1]);
  const groupe = el("div", "tb-plan-filtres", ...boutons);
  groupe.setAttribute("role", "group");
  groupe.ariaLabel = "Filtrer le plan par étage";
  return groupe;
}

/** Plan of the hotel: one tile for each room, floor by floor. */
export function construirePlan({ UI }: Pick<ContexteReception, "UI">): HTMLElement {
  const plan = planHotel();
  const { parEtat } = calculer(plan);
  const legende = el(
    "ul",
    "tb-plan-legende",
    ...ORDRE.map((etat) => el("li", `tb-plan-${etat}`, `${LIB_ETAT[etat]} (${parEtat[etat]})`)),
  );
  legende.ariaLabel = "Légende des états";
  const etages = [...new Set(plan.chambres.map(({ etage }) => etage))].sort((a, b) => a - b);
  const sections = new Map(etages.map((etage) => [etage, sectionEtage(plan, etage)]));
  const dessin = el("div", "tb-plan", legende, filtres(sections), ...sections.values());
  dessin.id = "reception-plan";
  return el("section", "tb", UI.sectionTitre("Plan des chambres", "lit"), dessin);
}
