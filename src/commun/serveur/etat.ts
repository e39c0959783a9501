import { type Objet, texte } from "../lecture.ts";

/**
 * A state: one of the codes that the application knows, else what the server itself calls it. Phones keep an old
 * application for years while the server learns new states: such a one is shown in these words, and means nothing more.
 */
export function lireEtat(lu: Objet, champ: "etat" | "statut", connus: readonly string[]): string {
  const code = texte(lu[champ]);
  return connus.includes(code) ? code : texte(lu[`${champ}_libelle`]) || texte(lu.libelle) || code;
}

/** What goes with each code that the application knows. It can be asked about any text: a later state has nothing. */
export const parCode = <Code extends string, V>(table: Readonly<Record<Code, V>>): ReadonlyMap<string, V> =>
  new Map(Object.entries<V>(table));
