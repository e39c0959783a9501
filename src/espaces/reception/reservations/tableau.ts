import { dateEntiere, jourDecale, jourIso } from "../../../commun/dates.ts";
import { el } from "../../../commun/elements.ts";
import { badge } from "../../../commun/espaces/elements.ts";
import {
  etatReservation,
  STATUTS_RESERVATION,
  TON_RESERVATION,
} from "../../../commun/espaces/reservations.ts";
import { tableDonnees } from "../../../commun/espaces/table-donnees.ts";
import { compteLie } from "../../../commun/typographie.ts";
import type { Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";
import { ficheReservationR } from "./detail.ts";

const arriveeDe = ({ arrivee }: Reservation): string => dateEntiere(jourIso(jourDecale(arrivee)));

/** What a tap on a row opens. Screen readers read `libelle` instead of the cells: name every column there. */
function ouvrir(reservation: Reservation) {
  const { ref, client, type, nuits } = reservation;
  const [etat] = etatReservation(reservation);
  const arrivee = `arrivée le ${arriveeDe(reservation)}`;
  const lu = [ref, client, arrivee, compteLie(nuits, "nuit"), type, etat].join(", ");
  return {
    libelle: `${lu}. Ouvrir le détail de la réservation`,
    action: () => ficheReservationR(reservation),
  };
}

/** Table of all the hotel's bookings, by arrival date. */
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
      repere.dataset.bande = TON_RESERVATION[statut];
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
        Statut: (reservation) => badge(...etatReservation(reservation)),
      },
      attrs: (reservation) => ({ "data-bande": etatReservation(reservation)[1] }),
      larges: ["Client"],
      ouvrir,
      filtres: [{ id: "statut", colonne: "Statut", options: presents }],
    }),
    legende,
  );
}
