import type { Visite } from "../../../commun/vivant.ts";
import { E } from "../etat.ts";
import { contenu } from "../vie/etat.ts";

/** Whether the screen in `zone` was opened at this address. */
const estVisitee = (zone: Element, adresse: string): boolean => zone.quorvelVisite?.adresse === adresse;

/** The visit during which the last session ended, with what was typed there, and the account of this session. */
let interrompue: { visite: Visite; compte: string } | null = null;

/** Keeps the current visit when the session of `compte` ends: signing in again restores it. */
export function interrompre(compte: string): void {
  interrompue = { visite: contenu().quorvelVisite ?? {}, compte };
}

const chemin = ({ adresse }: Visite): string | undefined => adresse?.split("?")[0];

/**
 * Returns the visit kept by `interrompre`, if the same account is back on the same screen. Another account erases this
 * visit.
 */
function reprendre(neuve: Visite): Visite | null {
  if (!interrompue || !E.moi) return null;
  const { visite, compte } = interrompue;
  const sienne = compte === E.moi.id;
  if (sienne && chemin(visite) !== chemin(neuve)) return null;
  interrompue = null;
  return sienne ? Object.assign(visite, neuve, { reconnecte: true }) : null;
}

/** Begins a new visit when the address changes, or resumes the one that the end of a session interrupted. */
export function visiter(zone: Element, adresse: string): void {
  if (!estVisitee(zone, adresse)) zone.quorvelVisite = reprendre({ adresse }) ?? { adresse };
}
