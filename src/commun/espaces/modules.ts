import type { Catalogue, Module } from "./catalogue.ts";
import type { CleModule } from "./cles.ts";

/** A module of the catalogue, whatever space it belongs to. */
export function trouverModule({ espaces }: Catalogue, cle: CleModule): Module | undefined {
  const [idEspace, idModule] = cle.split("/");
  const espace = espaces.find(({ id }) => id === idEspace);
  return espace?.modules.find(({ id }) => id === idModule);
}
