import { Retour } from "../../../commun/espaces/retour.ts";

/** Values that a page leaves for the next page drawn. `prendre` returns a value and removes it. */
interface Memoire {
  /** Reference of the repair whose quote editor must open. */
  editeur: string;
  /** The manager's window to open again, with its former content. */
  section: { id: string; contenu: ParentNode };
}

const memoire: Partial<Memoire> = {};

export function retenir<C extends keyof Memoire>(cle: C, valeur: Memoire[C]): void {
  memoire[cle] = valeur;
}

export function prendre<C extends keyof Memoire>(cle: C): Memoire[C] | null {
  const valeur = memoire[cle] ?? null;
  delete memoire[cle];
  return valeur;
}

const dernier = new Retour();

export const noterRetour = (resultat: { ok: boolean; message?: string }): void => dernier.noter(resultat);

/** The message of the last operation, shown once. null: no message, or the manager's window will show it instead. */
export const bandeauRetour = (suite: string): HTMLElement | null =>
  memoire.section ? null : dernier.annoncer(suite);
