import { montant } from "../../../commun/argent.ts";
import { el, tableau } from "../../../commun/elements.ts";
import { aPayer, RESERVATION_ACTIVE } from "../../../commun/espaces/reservations.ts";
import { tarifsNuitee } from "../../../commun/espaces/tarifs.ts";
import { milliers } from "../../../commun/typographie.ts";
import { catalogue } from "../../../systeme/demo/etat.ts";
import { noteDialogue } from "../../../systeme/demo/fenetres/dialogue.ts";
import type { Reservation } from "../demo-reception/publie.ts";

type Total = readonly [libelle: string, valeur: string, ton?: "alerte" | "ok"];

/** What is paid and what remains: no part of a reservation is paid here. */
function totaux(total: number | null, reservation: Reservation): Total[] {
  const { statut } = reservation;
  const active = RESERVATION_ACTIVE[statut];
  if (total === null) {
    return [
      ["Total", "Non calculable"],
      ["Réglé", "Non renseigné"],
      ["Reste à payer", active ? "Non calculable" : "—"],
    ];
  }
  const reste = aPayer(reservation) ? total : 0;
  return [
    ["Total", montant(total)],
    ["Réglé", active ? montant(total - reste) : `Aucune somme due (${statut.toLowerCase()})`],
    active
      ? reste > 0
        ? ["Reste à payer", montant(reste), "alerte"]
        : ["Reste à payer", "Soldé", "ok"]
      : ["Reste à payer", "—"],
  ];
}

/** The invoice of a reservation, at the nightly rate now in force. */
export function sectionFactureR(reservation: Reservation): HTMLElement {
  const { type, nuits } = reservation;
  const prix = tarifsNuitee(catalogue()).get(type) ?? null;
  const total = prix === null ? null : prix * nuits;
  const somme = (valeur: number | null) => (valeur === null ? "—" : milliers(valeur));
  const table = tableau(["Désignation", "Qté", "P.U.", "Montant"]);
  table.className = "tb-caisse-repartition";
  const cellules = [`Hébergement ${type} (nuitée)`, String(nuits), somme(prix), somme(total)];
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
      ...totaux(total, reservation).map(([libelle, valeur, ton]) =>
        el("div", ton, el("dt", null, libelle), el("dd", null, valeur)),
      ),
    ),
  );
}
