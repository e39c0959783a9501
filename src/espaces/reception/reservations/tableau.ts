import { dateEntiere, jourDecale, jourIso } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import {
  STATUTS_RESERVATION,
  type StatutReservation,
  TON_RESERVATION,
} from "../../../commun/espaces/reservations.ts";
import { tableDonnees } from "../../../commun/espaces/table-donnees.ts";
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

const arriveeDe = ({ arrivee }: Reservation): string => dateEntiere(jourIso(jourDecale(arrivee)));

/** A row is read out as one sentence, in place of its cells: what a column adds is said here too. */
function ouvrir(reservation: Reservation) {
  const { ref, client, type, nuits, statut } = reservation;
  const arrivee = `arrivée le ${arriveeDe(reservation)}`;
  const lu = [ref, client, arrivee, compteLie(nuits, "nuit"), type, statut].join(", ");
  return {
    libelle: `${lu}. Ouvrir le détail de la réservation`,
    action: () => ficheReservationR(reservation),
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
    tableDonnees({
      id: "reception-reservations",
      libelle: "Réservations",
      lignes: reservations,
      colonnes: {
        Référence: ({ ref }) => ref,
        Client: ({ client }) => client,
        Arrivée: arriveeDe,
        Nuits: ({ nuits }) => nuits,
        Type: ({ type }) => type,
        Statut: ({ statut }) => badge(statut, TON_RESERVATION[statut]),
      },
      attrs: ({ statut }) => ({ "data-bande": BANDES[statut] ?? "autre" }),
      larges: ["Client"],
      ouvrir,
      filtres: [{ id: "statut", colonne: "Statut", options: presents, exact: true }],
    }),
    legende,
  );
}
