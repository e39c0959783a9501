import { ETATS_CHAMBRE, type EtatChambre, LIB_CHAMBRES } from "../../../../commun/espaces/chambres.ts";
import type { CodeOperation } from "../../../../commun/espaces/droits.ts";
import type { StatutReservation } from "../../../../commun/espaces/reservations.ts";
import type { DecisionReservation, Sexe } from "../../demo-reception/publie.ts";

const SERIES: Readonly<Record<EtatChambre, number>> = {
  occupee: 4,
  entretien: 1,
  disponible: 2,
  "hors-service": 3,
};

/** States of a room, with their label and the number of their colour in charts. */
export const ETATS = ETATS_CHAMBRE.map((code) => ({
  code,
  libelle: LIB_CHAMBRES[code],
  serie: SERIES[code],
}));

interface Decision {
  libelle: DecisionReservation["decision"];
  /** Status of the booking after the decision. */
  statut: StatutReservation;
  /** Right that the decision requires. */
  operation: CodeOperation;
}

/** Decisions that the manager can take on a booking that awaits its payment. */
export const DECISIONS: Readonly<Record<"confirmer" | "refuser", Decision>> = {
  confirmer: {
    libelle: "Confirmée par le gérant",
    statut: "Confirmée",
    operation: "reservation.confirmer",
  },
  refuser: { libelle: "Refusée par le gérant", statut: "Annulée", operation: "reservation.refuser" },
};

/** Minimum length of the reason for a refusal or a cancellation, in characters. */
export const MOTIF_REFUS_MIN = 5;

export const TYPES_PIECE_ID: readonly string[] = [
  "Carte nationale d’identité",
  "Passeport",
  "Permis de conduire",
  "Carte consulaire",
  "Titre de séjour",
];

export const SEXES: Readonly<Record<Sexe, string>> = { M: "Masculin", F: "Féminin" };
