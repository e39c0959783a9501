/**
 * Functions to read whatever comes from outside, such as an answer of the server or a stored value. A value of the
 * wrong type is read as an empty one, so that no screen ever meets it.
 */

/**
 * A record whose fields haven't been checked yet. `objet` makes it without a prototype: otherwise every record would
 * seem to have a field "constructor".
 */
export type Objet = Readonly<Record<string, unknown>>;

type Lecteur<T> = (valeur: unknown) => T;

export function estObjet(valeur: unknown): valeur is Objet {
  return typeof valeur === "object" && valeur !== null && !Array.isArray(valeur);
}

export function objet(valeur: unknown): Objet {
  return Object.assign(Object.create(null), estObjet(valeur) ? valeur : null);
}

/** Replaces half an emoji, with which a shortened text may end: `encodeURIComponent` would throw. */
export const sansDemiSigne = (texte: string): string => texte.replace(/\p{Surrogate}/gu, "\uFFFD");

/** Reads a number, or a text that holds one. null: anything else, or a number too large to be exact. */
export function nombre(valeur: unknown): number | null {
  const lu = typeof valeur === "string" && valeur.trim() !== "" ? Number(valeur) : valeur;
  return typeof lu === "number" && Math.abs(lu) <= Number.MAX_SAFE_INTEGER ? lu : null;
}

/** Reads a text, or a number as a text. Anything else becomes empty. */
export function texte(valeur: unknown): string {
  if (typeof valeur === "number") return String(nombre(valeur) ?? "");
  return typeof valeur === "string" ? sansDemiSigne(valeur) : "";
}

/** Reads a number above 0; null: anything else. */
export function positif(valeur: unknown): number | null {
  const lu = nombre(valeur);
  return lu !== null && lu > 0 ? lu : null;
}

/** Reads the records of a list with `lecteur`. Elements that aren't records are left out. */
export function liste<T>(valeur: unknown, lecteur: Lecteur<T>): T[] {
  return Array.isArray(valeur) ? valeur.filter(estObjet).map(lecteur) : [];
}

export function textes(valeur: unknown): string[] {
  return Array.isArray(valeur) ? valeur.map(texte).filter((lu) => lu !== "") : [];
}

/** Reads a record with `lecteur`; null: the value isn't a record. */
export function siObjet<T>(valeur: unknown, lecteur: (lu: Objet) => T): T | null {
  return estObjet(valeur) ? lecteur(objet(valeur)) : null;
}

/** Returns the value if it is one of `codes`, else `defaut`. */
export function parmi<const T extends string, D>(valeur: unknown, codes: readonly T[], defaut: D): T | D {
  return codes.find((code) => code === valeur) ?? defaut;
}

/** Whether an object has this member itself, not through its prototype. */
export const possede = <T extends object>(dans: T, nom: PropertyKey): nom is keyof T =>
  // biome-ignore lint/suspicious/noPrototypeBuiltins: the web view of a phone never updated has no `Object.hasOwn`.
  Object.prototype.hasOwnProperty.call(dans, nom);
