import { EtatCompte } from "../../../commun/etat-compte.ts";
import { type Choix, datesProposees, type TypeReservable } from "./choix.ts";

/** What is being chosen in an establishment, and what its form had proposed. */
const COMMENCES = new EtatCompte(() => new Map<string, { propose: string; choix: Choix }>());

/** Without what else is known of the room: the sheet may have been read again. */
const ecrire = ({ type, ...reste }: Choix): string => JSON.stringify({ ...reste, type: type?.nom });

/**
 * What the form starts with: the choice left there by whoever has looked elsewhere, or what is proposed if they come
 * for something else.
 */
export function choixCommence(code: string, types: readonly TypeReservable[], propose: Choix): Choix {
  const commence = COMMENCES.courant.get(code);
  if (commence?.propose !== ecrire(propose)) return propose;
  const { choix } = commence;
  const type = types.find(({ nom }) => nom === choix.type?.nom) ?? propose.type;
  return { ...choix, ...datesProposees(choix), type };
}

export function retenirChoix(code: string, propose: Choix, choix: Choix): void {
  COMMENCES.courant.set(code, { propose: ecrire(propose), choix });
}

export const oublierChoix = (code: string): boolean => COMMENCES.courant.delete(code);
