import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import { RESERVATION_ACTIVE } from "../../../../commun/espaces/reservations.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { imageValide, TAILLE_PHOTO_MAX, TYPES_PHOTO } from "../../../../commun/photos.ts";
import type {
  PhotoPiece,
  PlanHotel,
  Reservation,
  VerificationIdentite,
} from "../../demo-reception/publie.ts";
import { reprendreChambre } from "./attribution.ts";
import { projeterCreances } from "./creances.ts";
import { normaliserRef, reservationDe } from "./references.ts";
import { type Moment, signee, signer } from "./signature.ts";
import { MOTIF_REFUS_MIN } from "./vocabulaire.ts";

export const TYPES_PIECE = TYPES_PHOTO;
export const PIECE_TAILLE = TAILLE_PHOTO_MAX;
export const TRANSMISSION_CAISSE =
  "Transmise à la caisse : vérification de la facture et des créances (QUORVEL PC).";

/** Reason why this booking's guest can't be received. null: the guest can. */
export function raisonSansArrivee({ statut, arrivee, verification }: Reservation): string | null {
  if (verification) return `Arrivée déjà traitée : « ${verification.resultat} » ${signee(verification)}.`;
  if (statut === "Annulée") return "Réservation annulée : aucune arrivée à traiter.";
  if (!RESERVATION_ACTIVE[statut]) return `Statut « ${statut} » : aucune arrivée à traiter.`;
  return arrivee < 0 ? "Date d’arrivée passée : aucune arrivée à traiter." : null;
}

export const pieceValide = (photo: PhotoPiece | null | undefined): boolean =>
  (photo?.cote === "recto" || photo?.cote === "verso") && imageValide(photo);

interface SaisieArrivee {
  resultat: string;
  pieces?: readonly (PhotoPiece | null | undefined)[];
  motif?: string | null;
}

const deuxFaces = (pieces: readonly PhotoPiece[]): boolean =>
  pieces
    .map(({ cote }) => cote)
    .sort()
    .join(" ") === "recto verso" && pieces.every(pieceValide);

/** Records the identity check of a guest who arrives: the booking is validated, or cancelled with a reason. */
export function traiterArrivee(
  plan: PlanHotel,
  reference: string,
  saisie: SaisieArrivee,
  acteur: Acteur,
  maintenant?: Moment,
): ResultatAction<{ reservation: Reservation }> & { reservation?: Reservation } {
  const droit = controlerDroit(acteur, "reservation.verifier-identite");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const reservation = reservationDe(plan, normaliserRef(reference));
  if (!reservation) return { ok: false, erreur: "Réservation introuvable : aucune modification." };
  const raison = raisonSansArrivee(reservation);
  if (raison) return { ok: false, reservation, erreur: `${raison} Aucune modification.` };
  const pieces = (saisie.pieces ?? []).filter((piece) => piece !== null && piece !== undefined);
  const motif = (saisie.motif ?? "").trim();
  const confirmee = saisie.resultat === "confirmee";
  if (!confirmee && saisie.resultat !== "incertaine") {
    const erreur = "Résultat de la vérification inconnu : aucune modification.";
    return { ok: false, reservation, erreur };
  }
  if (confirmee && reservation.titulaire.nouveau && !deuxFaces(pieces)) {
    return {
      ok: false,
      champ: "pieces",
      reservation,
      erreur:
        "Nouveau client : pièce d’identité recto et verso obligatoire (photo lisible JPEG, PNG ou WebP, 5 Mo au plus). Aucune modification.",
    };
  }
  if (!confirmee && motif.length < MOTIF_REFUS_MIN) {
    return {
      ok: false,
      champ: "motif",
      reservation,
      erreur: `Motif de l’annulation obligatoire : ${MOTIF_REFUS_MIN} caractères au moins. Aucune modification.`,
    };
  }

  const suite = { motif: confirmee ? null : motif, ...signer(droit, maintenant) };
  const resultat: VerificationIdentite["resultat"] = confirmee
    ? "Identité confirmée"
    : "Identité non confirmée";
  const issue = confirmee ? "réservation validée et transmise à la caisse" : "réservation annulée";
  const de = reservation.statut;
  reservation.statut = confirmee ? "Confirmée" : "Annulée";
  reservation.verification = { resultat, ...suite, pieces: pieces.map((piece) => ({ ...piece })) };
  reservation.transmission = confirmee ? { destinataire: "Caisse", etat: TRANSMISSION_CAISSE } : null;
  reservation.historique = [
    ...(reservation.historique ?? []),
    { action: `${resultat} — ${issue}`, de, vers: reservation.statut, ...suite },
  ];
  if (!confirmee) {
    reservation.annuleLe = 0;
    reprendreChambre(plan, reservation);
  }
  projeterCreances(plan);
  return { ok: true, reservation };
}
