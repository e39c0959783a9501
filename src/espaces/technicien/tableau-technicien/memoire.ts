import { Retour } from "../../../commun/espaces/retour.ts";

/** What one screen leaves for the next one drawn, which takes it. */
interface Memoire {
  /** The request whose quote editor is to open. */
  editeur: string;
  /** The manager's window that was open, and what it held. */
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

/** What the last operation did, told once: by the manager's window when it is to come back over the page. */
export const bandeauRetour = (suite: string): HTMLElement | null =>
  memoire.section ? null : dernier.annoncer(suite);
