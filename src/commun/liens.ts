/** Links out of the application, made of what an establishment or a traveller typed. */

/** What one field holds of telephone numbers that can be called: "27 22 44 55 66 / 07 08 09 10 11" are two. */
const complets = (saisis: string): string[] =>
  saisis
    .split(/\s*[/,;|]\s*|\s+(?:ou|et|-)\s+|\s+(?=\+)/i)
    .filter((numero) => numero.replace(/\D/g, "").length >= 8);

/** The numbers typed in one field, each as it was typed. */
export function numeros(saisis: string): string[] {
  const lus = complets(saisis);
  return lus.length > 1 ? lus : [saisis];
}

/** A telephone link, to the first number: digits and "+" only. */
export const lienTelephone = (saisis: string): string =>
  `tel:${(complets(saisis)[0] ?? saisis).replace(/[^\d+]/g, "")}`;

/** An e-mail link to one recipient: all but the "@" is encoded, so that nothing can be added to it. */
export const lienCourriel = (adresse: string): string =>
  `mailto:${encodeURIComponent(adresse).replace(/%40/g, "@")}`;

/** A typed address, `https://` being understood; null when there is none. */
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

/** A web address that may be followed: `http:` or `https:`. Else null. */
export function adresseWeb(typee: string): string | null {
  const lue = lireAdresse(typee);
  return lue?.protocol === "http:" || lue?.protocol === "https:" ? lue.href : null;
}

const CONTENUS = new Set(["javascript:", "data:", "vbscript:", "blob:"]);

/** A link that may open another application by a scheme of its own; null when it would bring its own content. */
export function adresseApplication(typee: string): string | null {
  const lue = lireAdresse(typee);
  return lue && !CONTENUS.has(lue.protocol) ? lue.href : null;
}

/** Opens in a window of its own, which gets no way back into the application. */
export function versDehors(lien: HTMLAnchorElement): HTMLAnchorElement {
  lien.target = "_blank";
  lien.rel = "noopener noreferrer";
  return lien;
}
