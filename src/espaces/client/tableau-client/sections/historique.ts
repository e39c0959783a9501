import { montant } from "../../../../commun/argent.ts";
import { el } from "../../../../commun/elements.ts";
import { badge } from "../../../../commun/espaces/elements.ts";
import { compte } from "../../../../commun/typographie.ts";
import type { CommandeCuisine } from "../../../cuisine/demo-cuisine/publie.ts";
import { badgeStatut, nomChambre } from "../elements.ts";
import { recentes } from "../formats.ts";
import type { ReservationCalculee } from "../publie.ts";
import { etatCommande, montantCommande, servicesClient, trouverPlat } from "../services.ts";
import { SERIE_STATUT } from "../vocabulaire.ts";
import type { VueAccueil } from "../vue.ts";
import { boutonFiche, ouvrirFiche } from "./fiche.ts";
import { libellePeriode } from "./periode.ts";

function ligneSejour(vue: VueAccueil, resa: ReservationCalculee): HTMLElement {
  const ligne = el(
    "tr",
    "cliquable tb-client-histo-sejour",
    el(
      "td",
      null,
      el(
        "div",
        "tb-client-histo-l1",
        el("span", "tb-client-histo-hotel", resa.hotelNom),
        el("span", "tb-client-histo-ref", resa.ref),
        badgeStatut(resa.statut),
      ),
      el(
        "div",
        "tb-client-histo-l2",
        el("span", "tb-client-histo-chambre", nomChambre(resa)),
        el("span", "tb-client-histo-duree", compte(resa.nuits, "nuit")),
        el("span", "tb-client-histo-montant", resa.montant === undefined ? "—" : montant(resa.montant)),
        boutonFiche(vue, resa, false),
      ),
    ),
  );
  ligne.dataset.ref = resa.ref;
  ligne.addEventListener("click", () => ouvrirFiche(vue, resa));
  return ligne;
}

function ligneRepas({ ctx }: VueAccueil, commande: CommandeCuisine): HTMLElement {
  const etat = etatCommande(ctx.D, commande);
  const plats = commande.lignes.map(([id, quantite]) => `${trouverPlat(id)?.nom ?? id} × ${quantite}`);
  const ligne = el(
    "tr",
    "tb-client-histo-commande",
    el(
      "td",
      null,
      el(
        "div",
        "tb-client-histo-l1",
        el("span", "tb-client-histo-hotel", "Commande au restaurant"),
        el("span", "tb-client-histo-ref", commande.ref),
        badge(etat, etat.startsWith("Livré") ? "neutre" : "attente"),
      ),
      el(
        "div",
        "tb-client-histo-l2",
        el("span", "tb-client-histo-chambre", plats.join(", ")),
        el(
          "span",
          "tb-client-histo-duree",
          `${commande.heure} · ${commande.origine === "Client" ? "application" : "restaurant"}`,
        ),
        el("span", "tb-client-histo-montant", montant(montantCommande(commande))),
      ),
    ),
  );
  ligne.dataset.commande = commande.ref;
  return ligne;
}

/** The period's stays, and the meals of the one in progress below it. */
function tableau(vue: VueAccueil): HTMLElement {
  const { sejour, commandes } = servicesClient(vue.C, vue.ctx.D);
  const lignes = vue.periode.historique.flatMap((resa) => [
    ligneSejour(vue, resa),
    ...(resa.ref === sejour?.ref ? recentes(commandes).map((une) => ligneRepas(vue, une)) : []),
  ]);
  const table = el("table", "tb-client-histo", el("tbody", null, ...lignes));
  table.id = "client-historique-tableau";
  const cadre = el("div", "tb-caisse-dt-cadre tb-client-histo-cadre", table);
  cadre.id = "client-historique-cadre";
  cadre.tabIndex = 0;
  cadre.setAttribute("role", "region");
  cadre.setAttribute("aria-label", "Historique des séjours (tableau défilant)");
  // The focus may have scrolled it sideways as its window opened.
  setTimeout(() => {
    cadre.scrollLeft = 0;
  });
  return cadre;
}

export function historique(vue: VueAccueil): HTMLElement[] {
  const { periode } = vue;
  const { UI } = vue.ctx;
  const vide = () => UI.indisponible("Aucune réservation sur cette période.");
  return [
    UI.panneau(
      { titre: "Historique des séjours", icone: "lit", note: compte(periode.reservations, "réservation") },
      [periode.reservations > 0 ? tableau(vue) : vide()],
    ),
    UI.panneau({ titre: "Répartition des réservations", icone: "graphique" }, [
      periode.reservations > 0
        ? UI.anneau(
            periode.parStatut.map(({ libelle, valeur }) => ({
              libelle,
              valeur,
              serie: SERIE_STATUT[libelle] ?? 6,
            })),
            {
              titre: "Répartition des réservations",
              valeurCentre: periode.reservations,
              libelleCentre: "Réservations",
            },
          )
        : vide(),
      UI.note(`${libellePeriode(periode)}.`),
    ]),
  ];
}
