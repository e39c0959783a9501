/** Keeps only the fields that have an error message. */
export function messages<C extends string>(
  parChamp: Readonly<Record<C, string | null | undefined>>,
): Partial<Record<C, string>> {
  const dits: Partial<Record<C, string>> = {};
  for (const champ in parChamp) {
    const message = parChamp[champ];
    if (message) dits[champ] = message;
  }
  return dits;
}

export const sansErreur = (erreurs: object): boolean => Object.keys(erreurs).length === 0;

export interface RegleTexte {
  min: number;
  max: number;
  vide: string;
  court: string;
  long: string;
  /** Why there is a minimum. Ends the message about a text that is too short. */
  raison?: string;
}

/** Error message for a text that is already trimmed. null: the text is valid. */
export function erreurTexte(texte: string, regle: RegleTexte): string | null {
  const { min, max, vide, court, long, raison = "" } = regle;
  if (!texte) return vide;
  if (texte.length < min) return `${court} : ${min} caractères au moins${raison}.`;
  return texte.length > max ? `${long} : ${max} caractères au plus.` : null;
}
