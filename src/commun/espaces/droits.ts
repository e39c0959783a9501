import type { IdEspace } from "./cles.ts";

export type CodeRole =
  | "gerant"
  | "caissier"
  | "gestionnaire"
  | "agent"
  | "gouvernante"
  | "cuisinier"
  | "receptionniste"
  | "technicien"
  | "administrateur"
  | "client";

/** Name with which the manager signs decisions. */
export const GERANT = "GÉRANT DÉMO 1";

export interface Role {
  readonly libelle: string;
  /** The role, as a refusal names it: "au gérant". */
  readonly au: string;
  /** Name with which the role signs its changes; null: it has none. */
  readonly identite: string | null;
  readonly espace: IdEspace;
}

export type Nature = "consultation" | "creation" | "modification" | "validation" | "cloture";

/** Operations on the records of a workspace. `controlerDroit` checks them. */
export type CodeMetier =
  | "caisse.ouvrir-session"
  | "caisse.enregistrer-comptage"
  | "caisse.soumettre-cloture"
  | "caisse.decider-cloture"
  | "reservation.confirmer"
  | "reservation.verifier-identite"
  | "reservation.refuser"
  | "entretien.tache"
  | "entretien.compte-rendu"
  | "entretien.signalement"
  | "entretien.objet"
  | "entretien.objet-statut"
  | "entretien.demande-consommables"
  | "stock.demander-ravitaillement"
  | "stock.prendre-en-charge"
  | "stock.receptionner"
  | "stock.annuler-demande"
  | "depannage.creer"
  | "depannage.signaler-besoin"
  | "gouvernante.attribuer"
  | "gouvernante.programmer"
  | "gouvernante.remettre-entretien"
  | "gouvernante.noter"
  | "client.commander-restaurant"
  | "client.reclamer"
  | "client.reclamations-consulter"
  | "reservation.attribuer-chambre"
  | "client.creer-fiche"
  | "depannage.brouillon-devis"
  | "depannage.rapport"
  | "depannage.equipement"
  | "depannage.hors-service"
  | "depannage.confirmer-demande"
  | "depannage.refuser-demande-gerant"
  | "depannage.valider-demande"
  | "depannage.refuser-demande"
  | "depannage.etablir-devis"
  | "depannage.soumettre-devis"
  | "depannage.accepter-devis"
  | "depannage.refuser-devis-admin"
  | "depannage.autoriser-travaux"
  | "depannage.refuser-devis-gerant"
  | "depannage.corriger-devis"
  | "depannage.commencer-travaux"
  | "depannage.mettre-en-attente"
  | "depannage.reprendre"
  | "depannage.depannage-termine"
  | "depannage.confirmer-fin"
  | "depannage.refuser-cloture"
  | "depannage.reprendre-travaux";

export type CodeEspace = `espace.${IdEspace}.${"consulter" | "agir"}`;
/** All operations that have rights. Any other code is refused to everybody. */
export type CodeOperation = CodeMetier | CodeEspace;

export interface Operation {
  readonly code: string;
  readonly nature: Nature;
  readonly libelle: string;
  readonly roles: readonly CodeRole[];
  /** Message of a refusal; null: made from `libelle` and `roles`. */
  readonly refus: string | null;
}

/** Who acts: the code of a role, or a record that holds this code in `role`. */
export type Acteur = string | { readonly role?: unknown } | null | undefined;

export type ResultatControle =
  | {
      readonly ok: true;
      readonly role: CodeRole;
      readonly identite: string | null;
      readonly operation: Operation;
    }
  | {
      readonly ok: false;
      readonly refus: true;
      /** Message for the user. */
      readonly erreur: string;
      /**
       * The role that was refused; null: the actor has none. Absent: the operation is unknown, or the rights haven't
       * loaded.
       */
      readonly role?: string | null;
    };

/**
 * Says which role may do what. Nothing can change it. Our own scripts check operations through `controle.ts`, which
 * accepts only known codes.
 */
export interface MatriceDroits {
  readonly ROLES: Readonly<Record<CodeRole, Role>>;
  readonly NATURES: Readonly<Record<Nature, string>>;
  readonly OPERATIONS: Readonly<Record<string, Operation>>;
  autorise(acteur: Acteur, code: string): boolean;
  /** Checks an operation before it changes anything. A refusal says why. */
  controler(acteur: Acteur, code: string): ResultatControle;
  roleEspace(espace: string): CodeRole | null;
  /** Returns the operations that have all the values of `filtre`. */
  operations(filtre?: Partial<Omit<Operation, "roles">>): Operation[];
  identite(role: string): string | null;
}
