import { enFrancs, lireMontant, somme } from "../../../../commun/argent.ts";
import type { Catalogue, ElementListe } from "../../../../commun/espaces/catalogue.ts";
import { trouverModule } from "../../../../commun/espaces/modules.ts";
import { confirmeeSansPaiement } from "../../../../commun/espaces/reservations.ts";
import { joindre } from "../../../../commun/typographie.ts";
import type {} from "../../../../donnees/demo-donnees/publie.ts";
import type { PlanHotel, Reservation } from "../../demo-reception/publie.ts";
import { montantsReservation } from "./montants.ts";

function element(D: Catalogue, reservation: Reservation): ElementListe {
  const { ref, client } = reservation;
  const { remise = 0, paye = 0, creance = null } = montantsReservation(D, reservation) ?? {};
  const reste = remise ? "Reste à payer, remise déduite" : "Reste à payer";
  return {
    titre: joindre(ref, client),
    // This line holds no digits but those of the amount: the cash desk's chart reads the amount from it.
    sous: `${reste} : ${creance === null ? "non calculable" : enFrancs(creance)}`,
    ...(paye > 0 ? { etat: "Partiellement payé", ton: "attente" } : { etat: "Impayé", ton: "alerte" }),
    ref,
  };
}

/** Lists the bookings confirmed without payment among the cash desk's unpaid amounts, and updates their total. */
export function projeterCreances({ reservations }: PlanHotel, D = window.QUORVEL_DEMO): void {
  if (!D) return;
  const creances = trouverModule(D, "caisse/creances");
  const finances = trouverModule(D, "gerant/finances");
  if (creances?.type !== "liste" || finances?.type !== "indicateurs") return;
  const autres = creances.elements.filter((une) => !reservations.some(({ ref }) => ref === une.ref));
  creances.elements = [
    ...autres,
    ...reservations.filter(confirmeeSansPaiement).map((une) => element(D, une)),
  ];
  const total = enFrancs(somme(creances.elements, ({ sous }) => lireMontant(sous) ?? 0));
  finances.tuiles = finances.tuiles.map((tuile) =>
    tuile.libelle === creances.nom ? { ...tuile, valeur: total } : tuile,
  );
}
