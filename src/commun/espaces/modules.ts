import type { Catalogue, Module } from "./catalogue.ts";
import type { CleModule } from "./cles.ts";

/** A module of the catalogue, whatever space it belongs to. */
export function trouverModule({ espaces }: Catalogue, cle: CleModule): Module | undefined {
  const [idEspace, idModule] = cle.split("/");
  const espace = espaces.find(({ id }) => id === idEspace);
  return espace?.modules.find(({ id }) => id === idModule);
}

/** What a field of a module holds, by the field's name; empty without it. */
export function valeurChamp(D: Catalogue, cle: CleModule, champ: string): string {
  const module = trouverModule(D, cle);
  const champs = (module && "champs" in module && module.champs) || [];
  return champs.find(({ nom }) => nom === champ)?.valeur ?? "";
}
