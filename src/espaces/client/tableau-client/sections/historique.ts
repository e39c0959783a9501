import { montant } from "../../../../commun/argent.ts";
import { el } from "../../../../commun/elements.ts";
import { badge, cadreDefilant } from "../../../../commun/espaces/elements.ts";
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

interface Ligne {
  nom: string;
  ref: string;
  etat: HTMLElement;
  detail: string;
  duree: string;
  prix: string;
}

function ligne(classe: string, { nom, ref, etat, detail, duree, prix }: Ligne, voir?: HTMLElement) {
  const haut = el(
    "div",
    "tb-client-histo-l1",
    el("span", "tb-client-histo-hotel", nom),
    el("span", "tb-client-histo-ref", ref),
    etat,
  );
  const bas = el(
    "div",
    "tb-client-histo-l2",
    el("span", "tb-client-histo-chambre", detail),
    el("span", "tb-client-histo-duree", duree),
    el("span", "tb-client-histo-montant", prix),
    voir,
  );
  return el("tr", classe, el("td", null, haut, bas));
}

function ligneSejour(vue: VueAccueil, resa: ReservationCalculee): HTMLElement {
  const element = ligne(
    "cliquable tb-client-histo-sejour",
    {
      nom: resa.hotelNom,
      ref: resa.ref,
      etat: badgeStatut(resa),
      detail: nomChambre(resa),
      duree: compte(resa.nuits, "nuit"),
      prix: resa.montant === undefined ? "—" : montant(resa.montant),
    },
    boutonFiche(vue, resa, false),
  );
  element.dataset.ref = resa.ref;
  element.addEventListener("click", () => ouvrirFiche(vue, resa));
  return element;
}

function ligneRepas({ ctx }: VueAccueil, commande: CommandeCuisine): HTMLElement {
  const etat = etatCommande(ctx.D, commande);
  const element = ligne("tb-client-histo-commande", {
    nom: "Commande au restaurant",
    ref: commande.ref,
    etat: badge(etat, etat.startsWith("Livré") ? "neutre" : "attente"),
    detail: commande.lignes.map(([id, quantite]) => `${trouverPlat(id)?.nom ?? id} × ${quantite}`).join(", "),
    duree: `${commande.heure} · ${commande.origine === "Client" ? "application" : "restaurant"}`,
    prix: montant(montantCommande(commande)),
  });
  element.dataset.commande = commande.ref;
  return element;
}

/** Table of the period's stays. The meals ordered during the current stay are listed under it. */
function tableau(vue: VueAccueil): HTMLElement {
  const { sejour, commandes } = servicesClient(vue.C, vue.ctx.D);
  const lignes = vue.periode.historique.flatMap((resa) => [
    ligneSejour(vue, resa),
    ...(resa.ref === sejour?.ref ? recentes(commandes).map((une) => ligneRepas(vue, une)) : []),
  ]);
  const table = el("table", "tb-client-histo", el("tbody", null, ...lignes));
  table.id = "client-historique-tableau";
  const classe = "tb-caisse-dt-cadre court tb-client-histo-cadre";
  const cadre = cadreDefilant(table, "Historique des séjours", classe);
  cadre.id = "client-historique-cadre";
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
              serie: SERIE_STATUT[libelle],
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
