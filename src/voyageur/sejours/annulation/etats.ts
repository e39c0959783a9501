import type { DemandeAnnulation } from "../../../commun/serveur/detail-reservation.ts";
import type { Libelles } from "../etats.ts";

/** States of a cancellation request. */
export const ANN_ST: Libelles = new Map([
  ["EN_ATTENTE", ["En vérification", "attente"]],
  ["ANNULEE", ["Remboursement en cours", "attente"]],
  ["REMBOURSEE", ["Remboursée", "ok"]],
  ["REFUSEE", ["Refusée", "ko"]],
  ["RETIREE", ["Retirée", "fin"]],
]);

/** A request that was withdrawn counts as none. */
export const suivie = (demande: DemandeAnnulation | null): demande is DemandeAnnulation =>
  demande !== null && !["", "RETIREE"].includes(demande.statut);
