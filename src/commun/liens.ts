/** Links out of the application, made of what an establishment or a traveller typed. */

/** A telephone link: digits and "+" only. */
export const lienTelephone = (numero: string): string => `tel:${numero.replace(/[^\d+]/g, "")}`;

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
