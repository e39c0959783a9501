import { dateJour } from "../../../commun/dates.ts";
import { bouton, el, lien } from "../../../commun/elements.ts";
import type { AccesRapide, Composants } from "../../../commun/espaces/composants.ts";
import { GERANT } from "../../../commun/espaces/droits.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import { panneauEtatsChambres } from "../../../commun/espaces/occupation.ts";
import { NOMS_RESERVATIONS, TON_RESERVATION } from "../../../commun/espaces/reservations.ts";
import type { NomIcone } from "../../../commun/icones-metier.ts";
import { compteLie } from "../../../commun/typographie.ts";
import { composants } from "../../../systeme/demo/ecrans/contextes.ts";
import { APP_CLIENT } from "../../../systeme/demo/etat.ts";
import { alertesG, alertesOperationnelles } from "../alertes.ts";
import { type DonneesGerant, donneesGerant } from "../figures.ts";
import { ficheReservationG } from "../reservations/fiche.ts";
import { detailResa } from "../reservations/synthese.ts";
import { blocValidationResaG } from "../reservations/validation.ts";
import { cartesGestion } from "./cartes.ts";
import { fenetreDepartsG, fenetreReservationsG, parArrivee } from "./fenetres.ts";
import { carteGestionG, ligneDepartG, ligneG } from "./lignes.ts";

const ACCES: readonly (readonly [libelle: string, adresse: string, icone: NomIcone])[] = [
  ["Finances et dépenses", "gerant/finances", "billet"],
  ["Tarifs des chambres", "gerant/tarifs", "liste"],
  ["Assistant IA", "gerant/assistant", "assistant"],
  ["Réservations", "reception/suivi-reservations", "calendrier"],
  ["Plan des chambres", "reception/occupations", "lit"],
  ["Réception", "reception/tableau", "reception"],
  ["Session de caisse", "caisse/session", "caisse"],
  ["Historique de la caisse", "caisse/gestion-historique", "liste"],
  ["Cuisine", "cuisine/kds", "cuisine"],
  ["Stock", "stock/tableau", "stock"],
  ["Entretien", "menage/chambres", "menage"],
  ["Rapport d’entretien", "gouvernante/rapport", "gouvernante"],
  ["Dépannages", "technicien/interventions", "technicien"],
  ["Historique des dépannages", "technicien/historique", "liste"],
];

function nomme<E extends HTMLElement>(id: string, element: E): E {
  element.id = id;
  return element;
}

function ouvreur(id: string, texte: string, ouvrir: () => void): HTMLButtonElement {
  const element = nomme(id, bouton(texte, "bouton", ouvrir));
  element.ariaHasPopup = "dialog";
  return element;
}

function occupation(UI: Composants, donnees: DonneesGerant): HTMLElement {
  const noms = {
    occupee: "Occupées",
    disponible: "Libres et prêtes",
    entretien: "En entretien",
    "hors-service": "Hors service",
  };
  const partants = donnees.departs(0);
  const aLiberer = partants.filter(({ sejour }) => sejour.aLiberer).length;
  const panneau = panneauEtatsChambres(
    UI,
    donnees.reception,
    noms,
    UI.kpis([
      {
        libelle: "Départs aujourd’hui",
        valeur: partants.length,
        icone: "depart",
        etat: "avert",
        sous: aLiberer > 0 ? `${compteLie(aLiberer, "chambre")} à libérer` : "Aucune chambre à libérer",
      },
      {
        libelle: "Départs demain",
        valeur: donnees.departs(1).length,
        icone: "depart",
        etat: "info",
        sous: dateJour(1, false),
      },
    ]),
    el("h4", "tb-gerant-sous-titre", "Départs du jour"),
    nomme(
      "gerant-departs-apercu",
      partants.length > 0
        ? el(
            "ul",
            "tb-plan-grille tb-gerant-departs",
            ...partants.slice(0, 3).map((un) => ligneDepartG(un, 0)),
          )
        : el("p", "tb-vide", "Aucun départ prévu aujourd’hui."),
    ),
    el(
      "div",
      "tb-gerant-boutons",
      ouvreur("gerant-departs", "Liste des départs", () => fenetreDepartsG(donnees)),
      nomme("gerant-plan", lien("#/e/reception/occupations", "bouton secondaire", "Plan des chambres")),
    ),
  );
  return nomme("gerant-occupation", panneau);
}

function reservations(UI: Composants, donnees: DonneesGerant): HTMLElement {
  const toutes = donnees.R.reservations;
  const { parStatut } = donnees.reception;
  const attendues = toutes.filter(({ statut }) => statut === "En attente de paiement").sort(parArrivee);
  const aSurveiller = donnees.reception.aSurveiller.filter((une) => attendues.includes(une));
  const proches =
    aSurveiller.length > 0
      ? `dont ${compteLie(aSurveiller.length, "arrivée")} dans les 2 jours`
      : "aucune arrivée dans les 2 jours";
  const panneau = UI.panneau(
    { titre: "Réservations à traiter", icone: "liste", note: compteLie(toutes.length, "réservation") },
    [
      nomme(
        "gerant-reservations-attente",
        el(
          "div",
          "tb-gerant-compteur",
          el("strong", null, attendues.length),
          el("span", null, el("b", null, "En attente de paiement"), el("small", null, proches)),
        ),
      ),
      el(
        "div",
        "tb-gerant-badges",
        ...parStatut.map(({ libelle, valeur }) =>
          badge(`${NOMS_RESERVATIONS[libelle]} · ${valeur}`, TON_RESERVATION[libelle]),
        ),
      ),
      nomme(
        "gerant-reservations-liste",
        attendues.length > 0
          ? el(
              "div",
              "tb-gerant-lignes",
              ...attendues.map((une) =>
                ligneG(
                  `${une.ref} · ${une.client}`,
                  detailResa(une),
                  aSurveiller.includes(une) ? "À surveiller" : "",
                  "alerte",
                  () => ficheReservationG(donnees, une),
                  `${une.ref}, ${une.client}, en attente de paiement. Ouvrir la fiche`,
                ),
              ),
            )
          : el("p", "tb-vide", "Aucune réservation en attente de paiement."),
      ),
      ouvreur("gerant-voir-reservations", "Voir les réservations", () => fenetreReservationsG(donnees)),
    ],
  );
  return nomme("gerant-reservations", panneau);
}

/** The manager's home page: bookings to decide on, rooms, figures, alerts and shortcuts. */
export function accueilGerant(): HTMLElement {
  const UI = composants();
  const donnees = donneesGerant();
  const alertes = alertesOperationnelles(donnees, window.QUORVEL_CLIENT);
  const tableau = nomme("tableau-gerant", UI.tableau("tb-gerant"));
  tableau.append(
    UI.heros({
      surtitre: `Tableau de bord · ${GERANT}`,
      titre: dateJour(0),
      niveau: "h2",
      texte: "Démonstration — données fictives.",
      badges: [
        { texte: "Démonstration", accent: true },
        { texte: compteLie(donnees.reception.total, "chambre") },
      ],
    }),
    blocValidationResaG(donnees),
    el("div", "tb-gerant-priorites", occupation(UI, donnees), reservations(UI, donnees)),
    UI.sectionTitre("Indicateurs de gestion", "graphique"),
    nomme(
      "gerant-indicateurs",
      el("div", "tb-kpis tb-gerant-cartes", ...cartesGestion(donnees).map(carteGestionG)),
    ),
    nomme(
      "gerant-alertes",
      UI.panneau({ titre: "Alertes opérationnelles", icone: "alerte", note: String(alertes.length) }, [
        alertesG(alertes),
      ]),
    ),
    UI.sectionTitre("Accès rapides", "chevron"),
    nomme(
      "gerant-acces",
      UI.accesRapides(
        ACCES.map(
          ([libelle, adresse, icone], rang): AccesRapide => ({
            libelle,
            icone,
            lien: `#/e/${adresse}`,
            principal: rang === 0,
          }),
        ),
      ),
    ),
  );
  if (!APP_CLIENT) tableau.append(UI.note("Valeurs fictives de démonstration."));
  return tableau;
}
