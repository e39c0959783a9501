import type { Catalogue, Espace, Module } from "./catalogue.ts";
import type { CleModule } from "./cles.ts";

export interface SourceModule {
  espace: Espace;
  module: Module;
}

/** Finds a module of the catalogue, and its workspace, by a key such as "client/profil". */
export function situerModule({ espaces }: Catalogue, cle: CleModule): SourceModule | undefined {
  const [idEspace, idModule] = cle.split("/");
  const espace = espaces.find(({ id }) => id === idEspace);
  const module = espace?.modules.find(({ id }) => id === idModule);
  return espace && module && { espace, module };
}

export const trouverModule = (D: Catalogue, cle: CleModule): Module | undefined =>
  situerModule(D, cle)?.module;

const estDeType = <T extends Module["type"]>(
  module: Module,
  type: T,
): module is Extract<Module, { type: T }> => module.type === type;

/** Like `trouverModule`, but throws when the module is missing or of another type. */
export function exigerModule<T extends Module["type"]>(
  D: Catalogue,
  cle: CleModule,
  type: T,
): Extract<Module, { type: T }> {
  const module = trouverModule(D, cle);
  if (!module || !estDeType(module, type)) throw new Error(`module absent : ${cle}`);
  return module;
}

/** Returns the value of a module's field, found by the field's name; empty: there is none. */
export function valeurChamp(D: Catalogue, cle: CleModule, champ: string): string {
  const module = trouverModule(D, cle);
  const champs = (module && "champs" in module && module.champs) || [];
  return champs.find(({ nom }) => nom === champ)?.valeur ?? "";
}
