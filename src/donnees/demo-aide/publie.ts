import type { Module } from "../../commun/espaces/catalogue.ts";
import type { CleModule, IdEspace } from "../../commun/espaces/cles.ts";

/** What the help panel of the workspaces shows. It describes the screens; nothing depends on it. */
export interface Aide {
  readonly avertissement: string;
  /** Outside the spaces. */
  readonly general: { readonly texte: string; readonly conseils: readonly string[] };
  readonly types: Readonly<Partial<Record<Module["type"], string>>>;
  readonly espaces: Readonly<Record<IdEspace, string>>;
  /** By the key of a module. */
  readonly modules: Readonly<Record<string, string>>;
  /** By the key of a module: a sentence for each of its fields, in their order. */
  readonly champs: Readonly<Record<string, readonly string[]>>;
}

/** The texts of one space. */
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
