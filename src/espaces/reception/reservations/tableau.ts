import { dateEntiere, jourDecale, jourIso } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import {
  STATUTS_RESERVATION,
  type StatutReservation,
  TON_RESERVATION,
} from "../../../commun/espaces/reservations.ts";
import { type LigneDonnees, tableauDonnees } from "../../../commun/espaces/tableau-donnees.ts";
import { compteLie } from "../../../commun/typographie.ts";
import type { Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";
import { ficheReservationR } from "./detail.ts";

/** The stripe of a row, repeated by the legend. */
const BANDES: Readonly<Record<StatutReservation, string>> = {
  Confirmée: "confirmee",
  "En attente de paiement": "attente",
  Annulée: "annulee",
};

function ligne(reservation: Reservation): LigneDonnees {
  const { ref, client, type, arrivee, nuits, statut } = reservation;
  const date = dateEntiere(jourIso(jourDecale(arrivee)));
  const lu = [ref, client, `arrivée le ${date}`, compteLie(nuits, "nuit"), type, statut].join(", ");
  return {
    cellules: [ref, client, date, nuits, type, badge(statut, TON_RESERVATION[statut])],
    attributs: { "data-bande": BANDES[statut] ?? "autre" },
    ouvrir: {
      libelle: `${lu}. Ouvrir le détail de la réservation`,
      action: () => ficheReservationR(reservation),
    },
  };
}

/** Every reservation of the hotel, the next to arrive first. */
export function tableauReservationsR(): HTMLElement {
  const reservations = [...modeleReception().plan.reservations].sort(
    (a, b) => a.arrivee - b.arrivee || (a.ref < b.ref ? -1 : 1),
  );
  const presents = STATUTS_RESERVATION.filter((statut) => reservations.some((une) => une.statut === statut));
  const legende = el(
    "div",
    "legende-points",
    ...STATUTS_RESERVATION.map((statut) => {
      const repere = el("span", null, statut);
      repere.dataset.bande = BANDES[statut];
      return repere;
    }),
  );
  legende.setAttribute("role", "group");
  legende.ariaLabel = "Légende des statuts";
  return el(
    "div",
    "rc-reservations",
    el("p", "compteur", compteLie(reservations.length, "réservation")),
    tableauDonnees({
      id: "reception-reservations",
      libelle: "Réservations",
      colonnes: ["Référence", "Client", "Arrivée", "Nuits", "Type", "Statut"],
      lignes: reservations.map(ligne),
      outils: {
        taille: 10,
        filtres: [{ id: "statut", libelle: "Statut", col: 5, options: presents, exact: true }],
      },
    }),
    legende,
  );
}
