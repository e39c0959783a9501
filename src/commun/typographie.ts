/** No-break space (U+00A0): inside numbers, between a number and its unit, inside « ». */
export const INSECABLE = "\u00a0";

/** Narrow no-break space (U+202F), between the thousands of a dish's price. */
export const FINE = "\u202f";

/** Chooses between singular and plural. In French, 0 and 1 take the singular. */
export function pluriel(nombre: number, singulier: string, pluriels = `${singulier}s`): string {
  return nombre > 1 ? pluriels : singulier;
}

/** "3 établissements": the number, then the word in the singular or the plural. */
export function compte(nombre: number, singulier: string, pluriels?: string): string {
  return `${nombre} ${pluriel(nombre, singulier, pluriels)}`;
}

/** Like `compte`, but the number and the word always stay on the same line. */
export const compteLie = (nombre: number, singulier: string, pluriels?: string): string =>
  `${nombre}${INSECABLE}${pluriel(nombre, singulier, pluriels)}`;

export const majuscule = (texte: string): string => texte.charAt(0).toUpperCase() + texte.slice(1);

export const minuscule = (texte: string): string => texte.charAt(0).toLowerCase() + texte.slice(1);

/** Joins facts with " · "; empty ones are left out. */
export function joindre(...faits: (string | 0 | null | undefined)[]): string {
  return faits.filter(Boolean).join(" · ");
}

/** Writes a rating the French way: 4.5 becomes "4,5". */
export const virgule = (nombre: number): string => String(nombre).replace(".", ",");

/** Rounds a number and puts `espace` between its thousands: "25 000". */
export function milliers(nombre: number, espace = INSECABLE): string {
  return String(Math.round(nombre)).replace(/\B(?=(\d{3})+$)/g, espace);
}

/** "14 sacs", "1 sac": the records hold the unit in the plural. */
export const qte = (quantite: number, unite: string): string =>
  `${milliers(quantite)} ${quantite === 1 && unite !== "colis" ? unite.replace(/s$/, "") : unite}`;

/** Keeps the groups of a telephone number or an amount on one line. */
export const chiffresLies = (texte: string): string => texte.replace(/(\d) (?=\d)/g, `$1${INSECABLE}`);

/** Replaces no-break spaces by ordinary ones: numbers on the screen hold them, a search typed by hand doesn't. */
export function espacesOrdinaires(texte: string): string {
  return texte.replace(/[\u00a0\u202f]/g, " ");
}

/** Text as a search compares it: no capitals, only ordinary spaces, none at the ends. */
export const enMots = (texte: string): string => espacesOrdinaires(texte).trim().toLowerCase();

/** Removes capitals and accents, to compare words however they are typed. */
export const sansAccent = (texte: string): string =>
  texte
    .toLowerCase()
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "");

const GROUPE = /(\d) (?=\d{3}(?:\D|$))/g;
const UNITE = /(\d) (?=%|(?:FCFA|nuits?|unités|sacs|bidons|lots|articles|agents?|chambres)(?!\w))/g;

/** Puts no-break spaces inside numbers, and between a number and its unit. */
export const insecables = (texte: unknown): string =>
  String(texte).replace(GROUPE, `$1${INSECABLE}`).replace(UNITE, `$1${INSECABLE}`);

export const guillemets = (texte: string): string => `«${INSECABLE}${texte}${INSECABLE}»`;

/** Compares codes or ISO dates, for `sort`. Not for words: accented letters would come last. */
export const ordreTexte = (a: string, b: string): number => (a < b ? -1 : a > b ? 1 : 0);
