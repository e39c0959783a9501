/** Links out of the application, made of what an establishment or a traveller typed. */

/** A telephone link: digits and "+" only. */
export const lienTelephone = (numero: string): string => `tel:${numero.replace(/[^\d+]/g, "")}`;

/** An e-mail link to one recipient: all but the "@" is encoded, so that nothing can be added to it. */
export const lienCourriel = (adresse: string): string =>
  `mailto:${encodeURIComponent(adresse).replace(/%40/g, "@")}`;

/** A web address that may be followed: `http:` or `https:`, `https://` being understood. Else null. */
export function adresseWeb(typee: string): string | null {
  const texte = typee.trim();
  if (!texte) return null;
  const complete =
    /^[a-z][a-z\d+.-]*:/i.test(texte) && !/^[\w.-]+:\d/.test(texte) ? texte : `https://${texte}`;
  try {
    const lue = new URL(complete);
    return lue.protocol === "http:" || lue.protocol === "https:" ? lue.href : null;
  } catch {
    return null;
  }
}

/** Opens in a window of its own, which gets no way back into the application. */
export function versDehors(lien: HTMLAnchorElement): HTMLAnchorElement {
  lien.target = "_blank";
  lien.rel = "noopener noreferrer";
  return lien;
}
