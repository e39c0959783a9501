import type { CodeOperation } from "../../../../commun/espaces/droits.ts";
import type { StatutReservation } from "../../../../commun/espaces/reservations.ts";
import type { DecisionReservation, EtatChambre, Sexe } from "../../demo-reception/publie.ts";

/** The states of a room, in the order of every figure by state; `serie` is their colour in charts. */
export const ETATS: readonly { code: EtatChambre; libelle: string; serie: number }[] = [
  { code: "occupee", libelle: "Occupées", serie: 4 },
  { code: "entretien", libelle: "En entretien", serie: 1 },
  { code: "disponible", libelle: "Disponibles", serie: 2 },
  { code: "hors-service", libelle: "Hors service", serie: 3 },
];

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
