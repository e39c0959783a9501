import { ecrire, lire } from "../../../commun/stockage.ts";
import type { Travail } from "../detail/travail.ts";

/** This file stores on the phone, for each booking, whether the traveller has accepted the cancellation conditions. */

const cle = (reference: string): string => `quorvel-client-conditions-${reference}`;

export function conditionsLues({ paiement, detail }: Travail): boolean {
  paiement.conditions ??= detail !== null && lire(cle(detail.reference)) === "1";
  return paiement.conditions;
}

export function accepterConditions({ paiement, detail }: Travail, lues: boolean): void {
  paiement.conditions = lues;
  paiement.erreur = "";
  if (detail) ecrire(cle(detail.reference), lues ? "1" : "0");
}
