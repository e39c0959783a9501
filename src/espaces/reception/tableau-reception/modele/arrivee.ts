import { jourDecale, joursEntre, minuit } from "../../../../commun/dates.ts";
import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import { valeurChamp } from "../../../../commun/espaces/modules.ts";
import { RESERVATION_ACTIVE, type StatutReservation } from "../../../../commun/espaces/reservations.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import { imageValide, TAILLE_PHOTO_MAX, TYPES_PHOTO } from "../../../../commun/photos.ts";
import type { DonneesClient, ReservationClient } from "../../../client/demo-client/publie.ts";
import type {
  PhotoPiece,
  PlanHotel,
  Reservation,
  VerificationIdentite,
} from "../../demo-reception/publie.ts";
import { reprendreChambre } from "./attribution.ts";
import { projeterCreances } from "./creances.ts";
import { normaliserRef, type Recherche, raisonIntrouvable, reservationDe } from "./references.ts";
import { type Moment, signee, signer } from "./signature.ts";
import { MOTIF_REFUS_MIN } from "./vocabulaire.ts";

export const TYPES_PIECE = TYPES_PHOTO;
export const PIECE_TAILLE = TAILLE_PHOTO_MAX;
export const TRANSMISSION_CAISSE =
  "Transmise à la caisse : vérification de la facture et des créances (QUORVEL PC).";

/** The hotel of this reception, among the traveller's. */
const HOTEL = "demo";

const decalage = (jour: string): number => joursEntre(jourDecale(0), minuit(jour));

/** A booking of the traveller's, as the hotel keeps it. */
function reprendreReservation(
  { profil }: DonneesClient,
  { ref, chambre, arrivee, depart, reserveLe, personnes }: ReservationClient,
  statut: StatutReservation,
): Reservation {
  const catalogue = window.QUORVEL_DEMO;
  const champ = (nom: string) => (catalogue ? valeurChamp(catalogue, "client/profil", nom) : "");
  const nom = champ("Nom complet");
  return {
    ref,
    client: nom,
    type: chambre,
    arrivee: decalage(arrivee),
    nuits: joursEntre(minuit(arrivee), minuit(depart)),
    statut,
    creeLe: decalage(reserveLe),
    personnes: personnes ?? null,
    titulaire: {
      nom,
      telephone: champ("Téléphone"),
      email: champ("E-mail"),
      compte: profil.identifiant,
      nouveau: false,
      clientDepuis: profil.inscription,
      piece: { type: "Carte nationale d’identité", numero: "DÉMO-CNI-0001" },
    },
    origine: "Réservation en ligne (espace client)",
  };
}

/** Finds a guest's reservation; one booked in the client's space joins the plan the first time. */
export function rechercherAccueil(plan: PlanHotel, saisie: unknown): Recherche & { importee?: true } {
  const ref = normaliserRef(saisie);
  const connue = reservationDe(plan, ref);
  if (connue) return { ok: true, reservation: connue };
  const client = window.QUORVEL_CLIENT;
  const enLigne = client?.reservations.find((une) => une.ref === ref);
  if (!client || !enLigne) return { ok: false, erreur: raisonIntrouvable(ref) };
  const { hotel, statut } = enLigne;
  if (hotel !== HOTEL) {
    const erreur = `La réservation ${ref} concerne un autre établissement : elle ne peut pas être traitée ici.`;
    return { ok: false, erreur };
  }
  if (statut !== "En attente de paiement" && statut !== "Confirmée") {
    return { ok: false, erreur: `La réservation ${ref} est « ${statut} » : aucune arrivée à traiter.` };
  }
  const reservation = reprendreReservation(client, enLigne, statut);
  plan.reservations.push(reservation);
  return { ok: true, reservation, importee: true };
}

/** Why the guest of this reservation can't be received, or null when she can. */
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

/** The guest shows an identity piece: the reservation is validated, or cancelled with a reason. */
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
