import type { DemandeAnnulation, StatutAnnulation } from "../../../commun/serveur/detail-reservation.ts";
import { parCode } from "../../../commun/serveur/etat.ts";
import type { Libelle } from "../etats.ts";

/** States of a cancellation request. */
export const ANN_ST = parCode<StatutAnnulation, Libelle>({
  EN_ATTENTE: ["En vérification", "attente"],
  ANNULEE: ["Remboursement en cours", "attente"],
  REMBOURSEE: ["Remboursée", "ok"],
  REFUSEE: ["Refusée", "ko"],
  RETIREE: ["Retirée", "fin"],
});

/** Whether there is a request to follow. A withdrawn request doesn't count. */
export const suivie = (demande: DemandeAnnulation | null): demande is DemandeAnnulation =>
  demande !== null && !["", "RETIREE"].includes(demande.statut);
