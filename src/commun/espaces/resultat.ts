/** Why an operation changed nothing: one message, or one for each field. */
export interface Echec<Champs extends string = string> {
  ok: false;
  /** Message for the user. */
  erreur?: string;
  /** The role has no right to this operation. */
  refus?: boolean;
  /** The field in error. */
  champ?: string;
  /** The step of the form in error. */
  etape?: number;
  erreurs?: Partial<Record<Champs | "general", string>>;
}

/** What an operation of a workspace returns: the record that it changed, or why it failed. */
export type ResultatAction<Change = object, Champs extends string = string> =
  ({ ok: true; message?: string } & Change) | Echec<Champs>;

/** The role that acts, for `controlerDroit`. */
export interface OptionsAction {
  readonly role?: unknown;
}
