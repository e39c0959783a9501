import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler, hasard } from "../api.ts";
import type { DemandeReservation } from "./choix.ts";

/**
 * The idempotency key of every choice whose success the traveller has not seen yet. The server may have recorded
 * it although its answer was lost, or came after the traveller had left: sent again, it is the same request and
 * not a second room.
 */
const cles = new Map<string, string>();

export function envoyerDemande(demande: DemandeReservation): Promise<ReponseApi> {
  const choix = JSON.stringify(demande);
  const cle = cles.get(choix) ?? `qc-res-${hasard()}`;
  cles.set(choix, cle);
  return appeler("POST", "clients/moi/reservations", demande, { "Idempotency-Key": cle });
}

/** Once its success is shown, the same choice is a new request. */
export function oublierDemande(demande: DemandeReservation): void {
  cles.delete(JSON.stringify(demande));
}
