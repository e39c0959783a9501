import { montant } from "../../../commun/argent.ts";
import { el, tableau } from "../../../commun/elements.ts";
import {
  type MontantsSejour,
  RESERVATION_ACTIVE,
  type StatutReservation,
} from "../../../commun/espaces/reservations.ts";
import { milliers } from "../../../commun/typographie.ts";
import { catalogue } from "../../../systeme/demo/etat.ts";
import { noteDialogue } from "../../../systeme/demo/fenetres/dialogue.ts";
import type { Reservation } from "../demo-reception/publie.ts";
import { modeleReception } from "../modele.ts";

type Total = readonly [libelle: string, valeur: string, ton?: "alerte" | "ok"];

/** Totals of the invoice. Money already paid is still shown once the booking is cancelled. */
function totaux(montants: MontantsSejour | null, statut: StatutReservation): Total[] {
  const active = RESERVATION_ACTIVE[statut];
  if (!montants) {
    return [
      ["Total", "Non calculable"],
      ["Réglé", "Non renseigné"],
      ["Reste à payer", active ? "Non calculable" : "—"],
    ];
  }
  const { remise, net, paye, creance } = montants;
  return [
    ...(remise > 0 ? [["Remise", `− ${montant(remise)}`] as const] : []),
    ["Total", montant(net)],
    ["Réglé", active || paye > 0 ? montant(paye) : `Aucune somme due (${statut.toLowerCase()})`],
    active
      ? creance > 0
        ? ["Reste à payer", montant(creance), "alerte"]
        : ["Reste à payer", "Soldé", "ok"]
      : ["Reste à payer", "—"],
  ];
}

/** Invoice of a booking, at the current nightly rate. */
export function sectionFactureR(reservation: Reservation): HTMLElement {
  const { type, nuits, statut } = reservation;
  const montants = modeleReception().regles.montantsReservation(catalogue(), reservation);
  const somme = (valeur?: number) => (valeur === undefined ? "—" : milliers(valeur));
  const table = tableau(["Désignation", "Qté", "P.U.", "Montant"]);
  table.className = "tb-caisse-repartition";
  const cellules = [
    `Hébergement ${type} (nuitée)`,
    String(nuits),
    somme(montants?.nuitee),
    somme(montants?.total),
  ];
  table.append(el("tbody", null, el("tr", null, ...cellules.map((texte) => el("td", null, texte)))));
  return el(
    "section",
    "rc-facture",
    el("h3", null, "Facture"),
    table,
    noteDialogue("Montants en FCFA · tarif nuitée en vigueur (Gérant › Tarifs des chambres)."),
    el(
      "dl",
      "rc-facture-totaux",
      ...totaux(montants, statut).map(([libelle, valeur, ton]) =>
        el("div", ton, el("dt", null, libelle), el("dd", null, valeur)),
      ),
    ),
  );
}
