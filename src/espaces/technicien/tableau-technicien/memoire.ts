import { annonceRetour } from "../../../commun/espaces/elements.ts";

/** What one screen leaves for the next one drawn, which takes it. */
interface Memoire {
  /** What the last operation did. */
  retour: string;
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

/** A failure has nothing to tell the next screen. */
export function noterRetour(resultat: { ok: boolean; message?: string }): void {
  if (resultat.ok) retenir("retour", resultat.message ?? "");
  else prendre("retour");
}

/** What the last operation did, told once. */
export function bandeauRetour(suite: string): HTMLElement | null {
  const fait = prendre("retour");
  return fait ? annonceRetour(`${fait} ${suite}`) : null;
}
