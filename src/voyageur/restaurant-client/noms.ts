/** A dish typed in capitals throughout keeps only the first; any other name stands as it is. */
export function nomJoli(nom: string): string {
  const texte = nom.trim();
  return texte === texte.toUpperCase() ? texte.charAt(0) + texte.slice(1).toLowerCase() : texte;
}
