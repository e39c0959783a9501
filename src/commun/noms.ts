/** "HÔTEL DU LAC" becomes "Hôtel Du Lac"; a name that isn't all in capitals stays as it is. */
export function propre(nom: string): string {
  const texte = nom.trim();
  const lettres = texte.replace(/[^A-Za-zÀ-ÖØ-öø-ÿ]/g, "");
  if (!lettres || lettres !== lettres.toUpperCase()) return texte;
  return texte
    .toLowerCase()
    .replace(/(^|[\s'’-])([a-zà-öø-ÿ])/g, (_, avant: string, lettre: string) => avant + lettre.toUpperCase());
}

/** "POULET BRAISÉ" becomes "Poulet braisé"; a name that isn't all in capitals stays as it is. */
export function nomJoli(nom: string): string {
  const texte = nom.trim();
  return texte === texte.toUpperCase() ? texte.charAt(0) + texte.slice(1).toLowerCase() : texte;
}

/** First letters of the first two words, in capitals. */
export function initiales(nom: string): string {
  const mots = (nom.trim() || "?").split(/\s+/).slice(0, 2);
  return mots.map((mot) => (Array.from(mot)[0] ?? "").toLocaleUpperCase("fr")).join("");
}
