import { dateJour } from "../../../commun/dates.ts";
import { el, tenir } from "../../../commun/elements.ts";
import { badge, type Case, cases } from "../../../commun/espaces/elements.ts";
import { etatReservation } from "../../../commun/espaces/reservations.ts";
import { compteLie, joindre } from "../../../commun/typographie.ts";
import type { Reservation } from "../../reception/demo-reception/publie.ts";

const enBref = (jour: number): string => dateJour(jour, false).toLowerCase();

/** A booking in one line: "Confort · arrivée lundi 19 octobre · 1 nuit". */
export const detailResa = ({ type, arrivee, nuits }: Reservation): string =>
  joindre(type, `arrivée ${enBref(arrivee)}`, compteLie(nuits, "nuit"));

/** Client, status and dates, at the top of the windows about one booking. */
export function syntheseResa(reservation: Reservation): HTMLElement {
  const { ref, client, type, nuits, arrivee } = reservation;
  const du = tenir(`du ${enBref(arrivee)}`);
  const au = tenir(`au ${enBref(arrivee + nuits)}`);
  return el(
    "div",
    "tb-gerant-synthese",
    el("strong", null, client),
    badge(...etatReservation(reservation)),
    el("p", null, `${joindre(type, compteLie(nuits, "nuit"))} · `, du, " ", au),
    el("small", null, ref),
  );
}

/** Labels whose value takes the whole width. */
const LARGES = ["Annulée le", "Décision du gérant", "Motif du refus", "Décidée par"];

/** Labels whose value the summary above already shows: they are left to screen readers. */
const REPRIS = ["Référence", "Client", "Statut", "Statut actuel", "Réservation"];

export const fichesResa = (lignes: readonly (readonly [libelle: string, valeur: string])[]): HTMLElement =>
  cases(
    lignes.map(([libelle, valeur]): Case => {
      if (REPRIS.includes(libelle)) return [libelle, valeur, "repris"];
      const large = LARGES.includes(libelle) || libelle.startsWith("Historique ");
      return large ? [libelle, valeur, "large"] : [libelle, valeur];
    }),
  );

/** Summary of the booking that the manager is about to decide on. */
export function recapResaG(reservation: Reservation): HTMLElement {
  const { ref, client, type, nuits, arrivee, statut } = reservation;
  return el(
    "div",
    "tb-gerant-recap",
    syntheseResa(reservation),
    fichesResa([
      ["Référence", ref],
      ["Client", client],
      ["Type de chambre", type],
      ["Nuits", String(nuits)],
      ["Arrivée", dateJour(arrivee)],
      ["Départ prévu", dateJour(arrivee + nuits)],
      ["Statut actuel", statut],
    ]),
  );
}
