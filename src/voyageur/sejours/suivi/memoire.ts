import { objet, texte } from "../../../commun/lecture.ts";
import { CLE_SUIVI, ecrire, trouverObjet } from "../../../commun/stockage.ts";

/** Last known state of a booking, stored on the phone. */
export interface EtatSuivi {
  /** State of the booking. */
  e: string;
  /** Number of the room. */
  ch: string | null;
  /** State of each declared payment, by its identifier. */
  p: Record<string, string>;
  /** State of the latest cancellation request. */
  an: string | null;
}

const texteOuNul = (valeur: unknown): string | null => texte(valeur) || null;

function lireEtat(valeur: unknown): EtatSuivi {
  const lu = objet(valeur);
  const paiements = Object.entries(objet(lu.p)).map(([id, statut]) => [id, texte(statut)]);
  return {
    e: texte(lu.e),
    ch: texteOuNul(lu.ch),
    p: Object.fromEntries(paiements),
    an: texteOuNul(lu.an),
  };
}

/** Reads the last known states, by booking reference. null: this phone has none. */
export function lireSuivi(): Map<string, EtatSuivi> | null {
  const lu = trouverObjet(CLE_SUIVI);
  return lu && new Map(Object.entries(lu).map(([reference, etat]) => [reference, lireEtat(etat)]));
}

export function ecrireSuivi(etats: ReadonlyMap<string, EtatSuivi>): void {
  ecrire(CLE_SUIVI, JSON.stringify(Object.fromEntries(etats)));
}

const CLE_RESTO = "quorvel-client-suivi-resto";

/** Reads the last known step of each restaurant order, by reference. null: this phone has none. */
export function lireSuiviResto(): Map<string, string> | null {
  const lu = trouverObjet(CLE_RESTO);
  return lu && new Map(Object.entries(lu).map(([reference, etape]) => [reference, texte(etape)]));
}

export function ecrireSuiviResto(etapes: ReadonlyMap<string, string>): void {
  ecrire(CLE_RESTO, JSON.stringify(Object.fromEntries(etapes)));
}
