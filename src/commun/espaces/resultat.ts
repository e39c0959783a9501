/** Why an operation of a workspace's model changed nothing: in one sentence, or one for each field. */
export interface Echec<Champs extends string = string> {
  ok: false;
  /** Can be shown as it is. */
  erreur?: string;
  /** The active role may not do this. */
  refus?: boolean;
  /** The field in error. */
  champ?: string;
  /** The step of the form in error. */
  etape?: number;
  erreurs?: Partial<Record<Champs | "general", string>>;
}

/** What an operation of a workspace's model answers. A success carries the record that it changed. */
export type ResultatAction<Change = object, Champs extends string = string> =
  ({ ok: true; message?: string } & Change) | Echec<Champs>;

/** Who acts. */
export interface OptionsAction {
  readonly role?: unknown;
}
