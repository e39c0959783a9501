import type { Catalogue, Espace, Module } from "./catalogue.ts";
import type { CleModule } from "./cles.ts";

export interface SourceModule {
  espace: Espace;
  module: Module;
}

/** A module of the catalogue and its space, by a key such as "client/profil". */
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

/** The same for those who can't do without it. */
export function exigerModule<T extends Module["type"]>(
  D: Catalogue,
  cle: CleModule,
  type: T,
): Extract<Module, { type: T }> {
  const module = trouverModule(D, cle);
  if (!module || !estDeType(module, type)) throw new Error(`module absent : ${cle}`);
  return module;
}

/** What a field of a module holds, by the field's name; empty without it. */
export function valeurChamp(D: Catalogue, cle: CleModule, champ: string): string {
  const module = trouverModule(D, cle);
  const champs = (module && "champs" in module && module.champs) || [];
  return champs.find(({ nom }) => nom === champ)?.valeur ?? "";
}
