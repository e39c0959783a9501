/**
 * Links that lead out of the application. Their addresses and numbers were typed by an establishment or a traveller.
 */

/**
 * Finds the telephone numbers in one field: "27 22 44 55 66 / 07 08 09 10 11" holds two. Numbers too short to be called
 * are left out.
 */
const complets = (saisis: string): string[] =>
  saisis
    .split(/\s*[/,;|]\s*|\s+(?:ou|et|-)\s+|\s+(?=\+)/i)
    .filter((numero) => numero.replace(/\D/g, "").length >= 8);

/** Telephone numbers of one field, each as it was typed. */
export function numeros(saisis: string): string[] {
  const lus = complets(saisis);
  return lus.length > 1 ? lus : [saisis];
}

/** Address that calls the first telephone number of a field. */
export const lienTelephone = (saisis: string): string =>
  `tel:${(complets(saisis)[0] ?? saisis).replace(/[^\d+]/g, "")}`;

/** Address that writes an e-mail. Encoded, so that a typed address can't add recipients or a text. */
export const lienCourriel = (adresse: string): string =>
  `mailto:${encodeURIComponent(adresse).replace(/%40/g, "@")}`;

/** Reads a typed address; `https://` may be missing. null: the text isn't an address. */
function lireAdresse(typee: string): URL | null {
  const texte = typee.trim();
  if (!texte) return null;
  const complete =
    /^[a-z][a-z\d+.-]*:/i.test(texte) && !/^[\w.-]+:\d/.test(texte) ? texte : `https://${texte}`;
  try {
    return new URL(complete);
  } catch {
    return null;
  }
}

/**
 * Returns a typed web address in full, even if `https://` was left out. null: it is invalid, or neither `http:` nor
 * `https:`.
 */
export function adresseWeb(typee: string): string | null {
  const lue = lireAdresse(typee);
  return lue?.protocol === "http:" || lue?.protocol === "https:" ? lue.href : null;
}

const CONTENUS = new Set(["javascript:", "data:", "vbscript:", "blob:"]);

/**
 * Returns a typed address that may open another application. null: it is invalid, or carries its own content, as
 * `javascript:` does.
 */
export function adresseApplication(typee: string): string | null {
  const lue = lireAdresse(typee);
  return lue && !CONTENUS.has(lue.protocol) ? lue.href : null;
}

/** Makes a link open in another window, which can't reach the application. */
export function versDehors(lien: HTMLAnchorElement): HTMLAnchorElement {
  lien.target = "_blank";
  lien.rel = "noopener noreferrer";
  return lien;
}
