/**
 * Readers for what comes from outside: a reply of the server, a stored value.
 * A value of another shape than expected reads as absent, so a screen never meets one.
 */

/** A record whose members are unknown yet. It inherits nothing: "constructor" is absent like any other name. */
export type Objet = Readonly<Record<string, unknown>>;

type Lecteur<T> = (valeur: unknown) => T;

export function estObjet(valeur: unknown): valeur is Objet {
  return typeof valeur === "object" && valeur !== null && !Array.isArray(valeur);
}

export function objet(valeur: unknown): Objet {
  return Object.assign(Object.create(null), estObjet(valeur) ? valeur : null);
}

/** A text cut at a fixed length may end on half an emoji, which no address can carry: a plain sign takes its place. */
export const sansDemiSigne = (texte: string): string => texte.replace(/\p{Surrogate}/gu, "\uFFFD");

/** A number, also when it comes as a text; one too great to be counted in units is none. */
export function nombre(valeur: unknown): number | null {
  const lu = typeof valeur === "string" && valeur.trim() !== "" ? Number(valeur) : valeur;
  return typeof lu === "number" && Math.abs(lu) <= Number.MAX_SAFE_INTEGER ? lu : null;
}

/** A text; a number counts as its text, anything else as nothing. */
export function texte(valeur: unknown): string {
  if (typeof valeur === "number") return String(nombre(valeur) ?? "");
  return typeof valeur === "string" ? sansDemiSigne(valeur) : "";
}

/** A number above zero, as the counts of what there is. */
export function positif(valeur: unknown): number | null {
  const lu = nombre(valeur);
  return lu !== null && lu > 0 ? lu : null;
}

/** The records of a list. What isn't one is left out, not shown as one that has nothing. */
export function liste<T>(valeur: unknown, lecteur: Lecteur<T>): T[] {
  return Array.isArray(valeur) ? valeur.filter(estObjet).map(lecteur) : [];
}

export function textes(valeur: unknown): string[] {
  return Array.isArray(valeur) ? valeur.map(texte).filter((lu) => lu !== "") : [];
}

/** The value when the record is there, else null. */
export function siObjet<T>(valeur: unknown, lecteur: (lu: Objet) => T): T | null {
  return estObjet(valeur) ? lecteur(objet(valeur)) : null;
}

/** One of a fixed set of codes, else the default. */
export function parmi<const T extends string, D>(valeur: unknown, codes: readonly T[], defaut: D): T | D {
  return codes.find((code) => code === valeur) ?? defaut;
}

/** Whether a record itself has a member of this name. */
export const possede = <T extends object>(dans: T, nom: PropertyKey): nom is keyof T =>
  // biome-ignore lint/suspicious/noPrototypeBuiltins: the web view of a phone never updated has no `Object.hasOwn`.
  Object.prototype.hasOwnProperty.call(dans, nom);
