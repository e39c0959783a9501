/** One line in the console for what was thrown. */
export function signaler(texte: string, erreur: unknown): void {
  console.error(`${texte} : ${erreur instanceof Error ? erreur.message : erreur}`);
}
