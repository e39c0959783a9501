import { el } from "../../commun/elements.ts";
import { parCode } from "../../commun/serveur/etat.ts";
import type { BaseReservation, EtatReservation, StatutPaiement } from "../../commun/serveur/reservation.ts";

type Ton = "attente" | "ok" | "fin" | "ko";

export type Libelle = readonly [libelle: string, ton: Ton];

/** By server code: the label shown and its tone. */
export type Libelles = ReadonlyMap<string, Libelle>;

export const ETATS = parCode<EtatReservation, Libelle>({
  DEMANDEE: ["En attente de l’hôtel", "attente"],
  CONFIRMEE: ["Confirmée", "ok"],
  EN_SEJOUR: ["Séjour en cours", "ok"],
  TERMINEE: ["Séjour terminé", "fin"],
  PASSEE: ["Date passée", "fin"],
  ANNULEE: ["Annulée", "ko"],
});

/** `ETATS` with a shorter label, for the cards of the list and the history table. */
export const ETATS_COURTS: Libelles = new Map([...ETATS, ["DEMANDEE", ["En attente", "attente"]]]);

/** States of a payment that the traveller declared. */
export const PAIE = parCode<StatutPaiement, Libelle>({
  DECLARE: ["En vérification", "attente"],
  VALIDE: ["Validé", "ok"],
  REJETE: ["Refusé", "ko"],
});

/** Returns the label and tone of a code. A code missing from the table is shown as it is. */
export const libelleEtat = (code: string, table: Libelles): Libelle => table.get(code) ?? [code, "fin"];

export function badge(code: string, table: Libelles): HTMLElement {
  const [libelle, ton] = libelleEtat(code, table);
  return el("span", `qs-badge ${ton}`, libelle);
}

/** Whether something is left to pay for a booking that is still to come. */
export const payable = ({ etat, reste }: Pick<BaseReservation, "etat" | "reste">): boolean =>
  (etat === "DEMANDEE" || etat === "CONFIRMEE") && reste > 0;
