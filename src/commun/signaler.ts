/** Writes a caught error on one line of the console. */
export function signaler(texte: string, erreur: unknown): void {
  console.error(`${texte} : ${erreur instanceof Error ? erreur.message : erreur}`);
}
