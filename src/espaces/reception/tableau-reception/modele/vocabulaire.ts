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

/** The states of a room in the figures; `serie` is their colour in charts. */
export const ETATS = ETATS_CHAMBRE.map((code) => ({
  code,
  libelle: LIB_CHAMBRES[code],
  serie: SERIES[code],
}));

interface Decision {
  libelle: DecisionReservation["decision"];
  /** The reservation's status afterwards. */
  statut: StatutReservation;
  /** What the rights matrix is asked. */
  operation: CodeOperation;
}

/** What the manager may decide of a reservation that waits for its payment. */
export const DECISIONS: Readonly<Record<"confirmer" | "refuser", Decision>> = {
  confirmer: {
    libelle: "Confirmée par le gérant",
    statut: "Confirmée",
    operation: "reservation.confirmer",
  },
  refuser: { libelle: "Refusée par le gérant", statut: "Annulée", operation: "reservation.refuser" },
};

/** Characters that the reason of a refusal or of a cancellation has at least. */
export const MOTIF_REFUS_MIN = 5;

export const TYPES_PIECE_ID: readonly string[] = [
  "Carte nationale d’identité",
  "Passeport",
  "Permis de conduire",
  "Carte consulaire",
  "Titre de séjour",
];

export const SEXES: Readonly<Record<Sexe, string>> = { M: "Masculin", F: "Féminin" };
