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

/** Under which name the manager decides. */
export const GERANT = "GÉRANT DÉMO 1";

export interface Role {
  readonly libelle: string;
  /** To whom something is reserved: "au gérant". */
  readonly au: string;
  /** Under which name the role signs its changes. */
  readonly identite: string | null;
  /** The one space that is its own. */
  readonly espace: IdEspace;
}

export type Nature = "consultation" | "creation" | "modification" | "validation" | "cloture";

/** What the models of the workspaces ask before they change anything. */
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
/** What the matrix knows: any other code is refused to everybody. */
export type CodeOperation = CodeMetier | CodeEspace;

export interface Operation {
  readonly code: string;
  readonly nature: Nature;
  readonly libelle: string;
  readonly roles: readonly CodeRole[];
  /** Its own refusal, else one is made from its label and roles. */
  readonly refus: string | null;
}

/** Who asks: a role's code, or a record that carries one. */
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
      /** Can be shown as it is. */
      readonly erreur: string;
      /** The role found, absent when the operation itself is unknown. */
      readonly role?: string | null;
    };

/**
 * Who may consult or do what. Nothing can change it. Other scripts may ask for any code; ours go through `controle.ts`,
 * which takes known ones only.
 */
export interface MatriceDroits {
  readonly ROLES: Readonly<Record<CodeRole, Role>>;
  readonly NATURES: Readonly<Record<Nature, string>>;
  readonly OPERATIONS: Readonly<Record<string, Operation>>;
  autorise(acteur: Acteur, code: string): boolean;
  /** Asked before every change: a refusal changes nothing and says why. */
  controler(acteur: Acteur, code: string): ResultatControle;
  roleEspace(espace: string): CodeRole | null;
  /** The operations whose members equal those of the filter. */
  operations(filtre?: Partial<Omit<Operation, "roles">>): Operation[];
  identite(role: string): string | null;
}
