import type { Module } from "../../commun/espaces/catalogue.ts";
import type { CleModule, IdEspace } from "../../commun/espaces/cles.ts";

/** The texts of the workspaces' help window. No behaviour depends on them. */
export interface Aide {
  readonly avertissement: string;
  /** Help shown outside any workspace. */
  readonly general: { readonly texte: string; readonly conseils: readonly string[] };
  readonly types: Readonly<Partial<Record<Module["type"], string>>>;
  readonly espaces: Readonly<Record<IdEspace, string>>;
  /** The help of each page, by the key of its module. */
  readonly modules: Readonly<Record<string, string>>;
  /** The help of a form's fields, by the key of its module: one sentence for each field, in their order. */
  readonly champs: Readonly<Record<string, readonly string[]>>;
}

/** The help texts of one workspace. */
export interface AideEspace<E extends IdEspace> {
  readonly espace: string;
  readonly modules: Readonly<Partial<Record<CleModule<E>, string>>>;
  readonly champs: Readonly<Partial<Record<CleModule<E>, readonly string[]>>>;
}

declare global {
  interface Window {
    QUORVEL_AIDE?: Aide;
  }
}
