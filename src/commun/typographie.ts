/** U+00A0: binds the groups of a number, a number and its unit, the inside of « ». */
export const INSECABLE = "\u00a0";

/** U+202F: its narrow sister, between the thousands of a price. */
export const FINE = "\u202f";

/** French takes the plural only above 1. */
export function pluriel(nombre: number, singulier: string, pluriels = `${singulier}s`): string {
  return nombre > 1 ? pluriels : singulier;
}

/** "3 établissements": the number, a plain space and the agreed word. */
export function compte(nombre: number, singulier: string, pluriels?: string): string {
  return `${nombre} ${pluriel(nombre, singulier, pluriels)}`;
}

/** The same, never cut between the two. */
export const compteLie = (nombre: number, singulier: string, pluriels?: string): string =>
  `${nombre}${INSECABLE}${pluriel(nombre, singulier, pluriels)}`;

export const majuscule = (texte: string): string => texte.charAt(0).toUpperCase() + texte.slice(1);

export const minuscule = (texte: string): string => texte.charAt(0).toLowerCase() + texte.slice(1);

/** Facts on one line, those that say something. */
export function joindre(...faits: (string | 0 | null | undefined)[]): string {
  return faits.filter(Boolean).join(" · ");
}

/** A rating as it comes, with a decimal comma. */
export const virgule = (nombre: number): string => String(nombre).replace(".", ",");

/** A whole number with its thousands grouped by the given space. */
export function milliers(nombre: number, espace = INSECABLE): string {
  return String(Math.round(nombre)).replace(/\B(?=(\d{3})+$)/g, espace);
}

/** "14 sacs", "1 sac": units are stored in the plural. */
export const qte = (quantite: number, unite: string): string =>
  `${milliers(quantite)} ${quantite === 1 && unite !== "colis" ? unite.replace(/s$/, "") : unite}`;

/** Keeps the groups of a telephone number or an amount on one line. */
export const chiffresLies = (texte: string): string => texte.replace(/(\d) (?=\d)/g, `$1${INSECABLE}`);

/** In small letters and without accents: what two spellings of a word have in common. */
export const sansAccent = (texte: string): string =>
  texte
    .toLowerCase()
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "");

const GROUPE = /(\d) (?=\d{3}(?:\D|$))/g;
const UNITE = /(\d) (?=%|(?:FCFA|nuits?|unités|sacs|bidons|lots|articles|agents?|chambres)(?!\w))/g;

/** Binds the groups of a number, and a number with its unit. */
export const insecables = (texte: unknown): string =>
  String(texte).replace(GROUPE, `$1${INSECABLE}`).replace(UNITE, `$1${INSECABLE}`);

export const guillemets = (texte: string): string => `«${INSECABLE}${texte}${INSECABLE}»`;

/** The order of codes and ISO dates, which needs no French alphabet. */
export const ordreTexte = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);
