import { el, photo } from "../../../../../commun/elements.ts";
import type { Catalogue, ElementListe } from "../../../../../commun/espaces/catalogue.ts";
import { ETAT_CHAMBRE, type EtatChambre } from "../../../../../commun/espaces/chambres.ts";
import { badge, noteEcran } from "../../../../../commun/espaces/elements.ts";
import { compte, joindre, qte } from "../../../../../commun/typographie.ts";
import type { PlanHotel, Reservation } from "../../../../reception/demo-reception/publie.ts";
import type {} from "../../../../reception/tableau-reception/publie.ts";
import type { DonneesStock } from "../../../../stock/demo-stock/publie.ts";
import { dateCourte } from "../../modele/dates.ts";

type Reception = NonNullable<Window["QUORVEL_TABLEAU_RECEPTION"]>;

/** This file builds the lists shown in the windows of the financial dashboard. */

const ligne = (libelle: string, valeur: string): HTMLElement =>
  el("span", "tb-cat-ligne", el("span", null, libelle), el("span", null, valeur));

/** Rooms in the given state, grouped by type. */
export function catalogueChambres({ chambres }: PlanHotel, etat: EtatChambre): HTMLElement[] {
  const siennes = chambres.filter((chambre) => chambre.etat === etat);
  if (siennes.length === 0) return [noteEcran("Aucune chambre dans cet état.")];
  const types = [...new Set(siennes.map(({ type }) => type))];
  return types.flatMap((type) => {
    const duType = siennes.filter((chambre) => chambre.type === type);
    return [
      el("p", "tb-caisse-legende-titre", `${type} · ${duType.length}`),
      el(
        "ul",
        "tb-cat-chambres",
        ...duType.map(({ numero }) => {
          const chambre = el(
            "li",
            `tb-plan-${etat}`,
            el("b", null, numero),
            el("span", null, ETAT_CHAMBRE[etat]),
          );
          chambre.dataset.etat = etat;
          return chambre;
        }),
      ),
    ];
  });
}

export function catalogueReservations(
  { D }: { D: Catalogue },
  plan: PlanHotel,
  { resumerReservation }: Reception,
): HTMLElement[] {
  const carte = (reservation: Reservation) => {
    const { ref, client, type, arrivee, nuits } = reservation;
    const { etat, numero, montants } = resumerReservation(D, reservation);
    return el(
      "li",
      "tb-cat-carte",
      el("div", "tb-cat-tete", el("b", null, ref), badge(...etat)),
      ligne("Client", client),
      ligne("Chambre", joindre(type, numero && `n° ${numero}`)),
      ligne("Durée", compte(nuits, "nuit")),
      ligne("Séjour", `du ${dateCourte(arrivee)} au ${dateCourte(arrivee + nuits)}`),
      ...montants.map((une) => ligne(...une)),
    );
  };
  const parArrivee = [...plan.reservations].sort((a, b) => a.arrivee - b.arrivee);
  return [
    el("ul", "tb-cat", ...parArrivee.map(carte)),
    noteEcran("Montant estimé : nuits × tarif en vigueur. La facture est établie sur QUORVEL PC."),
  ];
}

export const catalogueCreances = (creances: readonly ElementListe[]): HTMLElement[] => [
  el(
    "ul",
    "tb-cat",
    ...creances.map(({ titre, sous, etat, ton }) =>
      el(
        "li",
        "tb-cat-carte",
        el("div", "tb-cat-tete", el("b", null, titre), etat ? badge(etat, ton || "attente") : null),
        sous ? el("p", null, sous) : null,
      ),
    ),
  ),
];

export const catalogueArticles = ({ articles }: DonneesStock): HTMLElement[] => [
  el(
    "ul",
    "tb-cat",
    ...articles.map(({ ref, image, nom, service, stock, seuil, unite }) => {
      const vignette = photo(image);
      vignette.width = 44;
      vignette.height = 44;
      const article = el(
        "li",
        "tb-cat-article",
        vignette,
        el("span", null, el("b", null, nom), el("span", null, service || "—")),
        el("span", "tb-cat-quantite", qte(stock, unite)),
      );
      article.dataset.ref = ref;
      article.classList.toggle("bas", stock <= seuil);
      return article;
    }),
  ),
];
