import type { ReponseApi } from "../../../commun/serveur/reponse.ts";
import { lireReservations, type ResumeReservation } from "../../../commun/serveur/reservation.ts";
import { appeler, hasard } from "../api.ts";
import type { DemandeReservation } from "./choix.ts";

interface EnvoiDemande {
  demande: DemandeReservation;
  /** The room type's name, by which the traveller's reservations tell it. */
  type: string;
  cle: string;
  /** The server has only refused it: its key may be dropped. */
  libre: boolean;
}

/**
 * Every choice whose success the traveller has not seen yet. The server may have recorded it although its answer was
 * lost, or came after the traveller had left: sent again, it is the same request and not a second room.
 */
const envois = new Map<string, EnvoiDemande>();

export async function envoyerDemande(demande: DemandeReservation, type: string): Promise<ReponseApi> {
  const choix = JSON.stringify(demande);
  const envoi = envois.get(choix) ?? { demande, type, cle: `qc-res-${hasard()}`, libre: true };
  envois.set(choix, envoi);
  const libre = envoi.libre;
  envoi.libre = false;
  const reponse = await appeler("POST", "clients/moi/reservations", demande, {
    "Idempotency-Key": envoi.cle,
  });
  const { http = 0 } = reponse;
  envoi.libre = libre && http >= 400 && http < 500;
  return reponse;
}

/**
 * Before a changed choice leaves: the earlier one for the same establishment, if the server has recorded it without the
 * traveller ever knowing. It is then over, and the changed one would be a second room. Rejected when nothing can be read.
 */
export async function premiereDemande(demande: DemandeReservation): Promise<ResumeReservation | null> {
  const choix = JSON.stringify(demande);
  const autres = Array.from(envois).filter(
    ([autre, envoi]) =>
      autre !== choix && !envoi.libre && envoi.demande.etablissement === demande.etablissement,
  );
  if (autres.length === 0) return null;
  const reponse = await appeler("GET", "clients/moi/reservations");
  if (!reponse.success) throw new Error(reponse.message);
  const { en_cours } = lireReservations(reponse.data);
  for (const [autre, { type, demande: avant }] of autres) {
    envois.delete(autre);
    const faite = en_cours.find(
      ({ etat, etablissement, type_chambre, arrivee, depart }) =>
        etat === "DEMANDEE" &&
        etablissement.code === avant.etablissement &&
        type_chambre === type &&
        arrivee === avant.arrivee &&
        depart === avant.depart,
    );
    if (faite) return faite;
  }
  return null;
}

/** A refused choice that is made anew is a new request: under the old key the old refusal might come back. */
export function oublierRefus(): void {
  for (const [choix, { libre }] of envois) if (libre) envois.delete(choix);
}

/** Once its success is shown, the same choice is a new request. */
export function oublierDemande(demande: DemandeReservation): void {
  envois.delete(JSON.stringify(demande));
}
