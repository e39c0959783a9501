import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { appeler, hasard } from "../api.ts";
import type { DemandeReservation } from "./choix.ts";

/**
 * The idempotency key of every choice whose success the traveller has not seen yet. The server may have recorded
 * it although its answer was lost, or came after the traveller had left: sent again, it is the same request and
 * not a second room. A key is free as long as the server has only refused it.
 */
const cles = new Map<string, { cle: string; libre: boolean }>();

export async function envoyerDemande(demande: DemandeReservation): Promise<ReponseApi> {
  const choix = JSON.stringify(demande);
  const envoi = cles.get(choix) ?? { cle: `qc-res-${hasard()}`, libre: true };
  cles.set(choix, envoi);
  const libre = envoi.libre;
  envoi.libre = false;
  const reponse = await appeler("POST", "clients/moi/reservations", demande, {
    "Idempotency-Key": envoi.cle,
  });
  const { http = 0 } = reponse;
  envoi.libre = libre && http >= 400 && http < 500;
  return reponse;
}

/** A refused choice that is made anew is a new request: under the old key the old refusal might come back. */
export function oublierRefus(): void {
  for (const [choix, { libre }] of cles) if (libre) cles.delete(choix);
}

/** Once its success is shown, the same choice is a new request. */
export function oublierDemande(demande: DemandeReservation): void {
  cles.delete(JSON.stringify(demande));
}
