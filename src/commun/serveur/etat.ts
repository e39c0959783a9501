import { type Objet, texte } from "../lecture.ts";

/**
 * Reads a state or a status. If this application doesn't know its code, returns the name that the server gives it:
 * phones keep an old application for years, while the server adds new codes.
 */
export function lireEtat(lu: Objet, champ: "etat" | "statut", connus: readonly string[]): string {
  const code = texte(lu[champ]);
  return connus.includes(code) ? code : texte(lu[`${champ}_libelle`]) || texte(lu.libelle) || code;
}

/**
 * Makes a table of what goes with each code. `get` returns undefined for every unknown code, even "constructor", which
 * a plain object would find.
 */
export const parCode = <Code extends string, V>(table: Readonly<Record<Code, V>>): ReadonlyMap<string, V> =>
  new Map(Object.entries<V>(table));
