import type { RoleDepannage, Statut } from "../../demo-technicien/publie.ts";
import * as S from "./statuts.ts";

/** An action that moves a repair from one status to another. The right to do it is "depannage." + the action's key. */
export interface ActionDepannage {
  readonly libelle: string;
  /** The only role that may do this action. */
  readonly role: RoleDepannage;
  readonly de: Statut;
  readonly vers: Statut;
  /** A reason has to be given. */
  readonly saisie?: "motif";
  /** The action's button comes after the others. */
  readonly secondaire?: true;
  /** Set on the action that declares the end of the works. */
  readonly fin?: true;
}

const refus = { saisie: "motif", secondaire: true } as const;

export const ACTIONS = {
  "confirmer-demande": {
    libelle: "Confirmer la demande",
    role: "gerant",
    de: S.A_CONFIRMER,
    vers: S.A_VALIDER,
  },
  "refuser-demande-gerant": {
    libelle: "Refuser la demande",
    role: "gerant",
    de: S.A_CONFIRMER,
    vers: S.REFUSEE,
    ...refus,
  },
  "valider-demande": {
    libelle: "Valider la demande",
    role: "administrateur",
    de: S.A_VALIDER,
    vers: S.VALIDEE,
  },
  "refuser-demande": {
    libelle: "Refuser la demande",
    role: "administrateur",
    de: S.A_VALIDER,
    vers: S.REFUSEE,
    ...refus,
  },
  "etablir-devis": { libelle: "Établir le devis", role: "technicien", de: S.VALIDEE, vers: S.DEVIS_PREP },
  "soumettre-devis": {
    libelle: "Soumettre le devis",
    role: "technicien",
    de: S.DEVIS_PREP,
    vers: S.DEVIS_SOUMIS,
  },
  "accepter-devis": {
    libelle: "Approuver le devis",
    role: "administrateur",
    de: S.DEVIS_SOUMIS,
    vers: S.DEVIS_ATTENTE,
  },
  "refuser-devis-admin": {
    libelle: "Refuser le devis",
    role: "administrateur",
    de: S.DEVIS_SOUMIS,
    vers: S.DEVIS_REFUSE,
    ...refus,
  },
  "autoriser-travaux": {
    libelle: "Approuver le devis",
    role: "gerant",
    de: S.DEVIS_ATTENTE,
    vers: S.DEVIS_APPROUVE,
  },
  "refuser-devis-gerant": {
    libelle: "Refuser le devis",
    role: "gerant",
    de: S.DEVIS_ATTENTE,
    vers: S.DEVIS_REFUSE,
    ...refus,
  },
  "corriger-devis": {
    libelle: "Corriger le devis",
    role: "technicien",
    de: S.DEVIS_REFUSE,
    vers: S.DEVIS_PREP,
  },
  "commencer-travaux": {
    libelle: "Commencer les travaux",
    role: "technicien",
    de: S.DEVIS_APPROUVE,
    vers: S.EN_COURS,
  },
  "mettre-en-attente": {
    libelle: "Mettre en attente pour pièce",
    role: "technicien",
    de: S.EN_COURS,
    vers: S.ATTENTE,
    ...refus,
  },
  reprendre: { libelle: "Reprendre les travaux", role: "technicien", de: S.ATTENTE, vers: S.EN_COURS },
  "depannage-termine": {
    libelle: "Dépannage terminé",
    role: "technicien",
    de: S.EN_COURS,
    vers: S.TERMINE_TECH,
    fin: true,
  },
  "confirmer-fin": { libelle: "Confirmer la clôture", role: "gerant", de: S.TERMINE_TECH, vers: S.CLOTURE },
  "refuser-cloture": {
    libelle: "Refuser la clôture",
    role: "gerant",
    de: S.TERMINE_TECH,
    vers: S.CLOTURE_REFUSEE,
    ...refus,
  },
  "reprendre-travaux": {
    libelle: "Reprendre les travaux",
    role: "technicien",
    de: S.CLOTURE_REFUSEE,
    vers: S.EN_COURS,
  },
} as const satisfies Readonly<Record<string, ActionDepannage>>;

export type CleAction = keyof typeof ACTIONS;

/** Statuses in which it is up to the role `R` to act. */
export type AuTourDe<R extends RoleDepannage> = Extract<(typeof ACTIONS)[CleAction], { role: R }>["de"];

/** What the technician is waiting for, in the statuses in which somebody else must act. */
export const ATTENTES: Readonly<Partial<Record<Statut, string>>> = {
  [S.A_CONFIRMER]: "Confirmation de la demande par le gérant.",
  [S.A_VALIDER]: "Validation de la demande par l’administrateur.",
  [S.DEVIS_SOUMIS]: "Décision de l’administrateur sur le devis.",
  [S.DEVIS_ATTENTE]: "Autorisation des travaux par le gérant.",
  [S.TERMINE_TECH]: "Confirmation de la fin des travaux par le gérant.",
} satisfies Record<Exclude<AuTourDe<"administrateur" | "gerant">, AuTourDe<"technicien">>, string>;
