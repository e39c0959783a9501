import { estJour } from "../../../../commun/dates.ts";
import { STATUTS_RESERVATION } from "../../../../commun/espaces/reservations.ts";
import type { FicheClient, PlanHotel, Reservation } from "../../demo-reception/publie.ts";
import { DECISIONS, MOTIF_REFUS_MIN } from "./vocabulaire.ts";

/**
 * Whether the manager's decision is signed, and explains the booking's status. A later event, such as a refused
 * arrival, may have changed the status since.
 */
function decisionCoherente({ statut, decision, historique = [] }: Reservation): boolean {
  const prise = Object.values(DECISIONS).find(({ libelle }) => libelle === decision?.decision);
  if (!decision || !prise) return false;
  return (
    (statut === prise.statut || statut === historique.at(-1)?.vers) &&
    decision.role === "gerant" &&
    Boolean(decision.par) &&
    estJour(decision.date) &&
    /^\d{2}:\d{2}$/.test(decision.heure)
  );
}

/** Throws an error at the first faulty booking. */
export function verifierReservations({ reservations }: PlanHotel): void {
  for (const reservation of reservations) {
    const { ref, statut, decision, historique = [] } = reservation;
    if (!STATUTS_RESERVATION.includes(statut)) throw new Error(`Statut inconnu : ${statut}`);
    if (!decision) continue;
    if (!decisionCoherente(reservation)) throw new Error(`Décision incohérente : ${ref}`);
    if (decision.decision === DECISIONS.refuser.libelle && (decision.motif ?? "").length < MOTIF_REFUS_MIN) {
      throw new Error(`Refus sans motif : ${ref}`);
    }
    if (historique.length === 0) throw new Error(`Décision sans historique : ${ref}`);
  }
}

const IMAGE = /^(images\/pieces\/[a-z\d-]+\.svg$|data:image\/(jpeg|png|webp);base64,[a-z\d+/])/i;

const ficheComplete = ({ ref, nom, piece, naissance, sexe }: FicheClient): boolean =>
  Boolean(ref && nom && piece?.type && piece.numero) &&
  estJour(naissance) &&
  estJour(piece.expiration) &&
  (sexe === "M" || sexe === "F");

/** Throws at the first faulty client record, with its reference. */
export function verifierClients({ clients }: Partial<Pick<PlanHotel, "clients">>): void {
  for (const client of clients ?? []) {
    if (!ficheComplete(client)) throw new Error(`Fiche client incomplète : ${client.ref}`);
    const images = [client.piece.recto, client.piece.verso];
    // Only a record added at the reception may have no photos.
    const admise = (image: string | null) => (image ? IMAGE.test(image) : Boolean(client.ajout));
    if (!images.every(admise)) throw new Error(`Image de pièce non locale : ${client.ref}`);
  }
}
