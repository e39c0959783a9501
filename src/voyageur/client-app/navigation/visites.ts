import type { Visite } from "../../../commun/vivant.ts";
import { E } from "../etat.ts";
import { contenu } from "../vie/etat.ts";

/** Whether the screen shown is the one of this address, and not of one that is being left for it. */
const estVisitee = (zone: Element, adresse: string): boolean => zone.quorvelVisite?.adresse === adresse;

/** Where the last session ended, with all that was being done and typed there, and whose it was. */
let interrompue: { visite: Visite; compte: string } | null = null;

/** The session of an account has ended on the screen shown. */
export function interrompre(compte: string): void {
  interrompue = { visite: contenu().quorvelVisite ?? {}, compte };
}

const chemin = ({ adresse }: Visite): string | undefined => adresse?.split("?")[0];

/** The visit that a session's end interrupted, for the same account: another one never finds it. */
function reprendre(neuve: Visite): Visite | null {
  if (!interrompue || !E.moi) return null;
  const { visite, compte } = interrompue;
  const sienne = compte === E.moi.id;
  if (sienne && chemin(visite) !== chemin(neuve)) return null;
  interrompue = null;
  return sienne ? Object.assign(visite, neuve, { reconnecte: true }) : null;
}

/** A new address begins a new visit: the working state of the screen before it ends there. */
export function visiter(zone: Element, adresse: string): void {
  if (!estVisitee(zone, adresse)) zone.quorvelVisite = reprendre({ adresse }) ?? { adresse };
}
