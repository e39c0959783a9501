import { EtatCompte } from "../../../commun/etat-compte.ts";
import { type Choix, datesProposees, type TypeReservable } from "./choix.ts";

/** What is being chosen in an establishment, and what its form had proposed. */
const COMMENCES = new EtatCompte(() => new Map<string, { propose: Choix; choix: Choix }>());

const memesDates = (un: Choix, autre: Choix): boolean =>
  un.arrivee === autre.arrivee && un.depart === autre.depart;

/**
 * What the form starts with: the choice left there by whoever has looked elsewhere, or what is proposed if they come
 * for something else. `voulue` tells that they come for the room proposed.
 */
export function choixCommence(
  code: string,
  types: readonly TypeReservable[],
  propose: Choix,
  voulue: boolean,
): Choix {
  const commence = COMMENCES.courant.get(code);
  if (!commence) return propose;
  const { propose: avant, choix } = commence;
  const memeVenue =
    avant.personnes === propose.personnes &&
    // The dates of what was sent, and refused, have become those searched for.
    (memesDates(avant, propose) || memesDates(choix, propose));
  if (!memeVenue) return propose;
  const type = voulue ? undefined : types.find(({ nom }) => nom === choix.type?.nom);
  return { ...choix, ...datesProposees(choix), type: type ?? propose.type };
}

export function retenirChoix(code: string, propose: Choix, choix: Choix): void {
  COMMENCES.courant.set(code, { propose, choix });
}

/** What was sent is over, unless another choice has been begun since. */
export function oublierChoix(code: string, envoye: Choix): void {
  const choix = COMMENCES.courant.get(code)?.choix;
  if (choix && memesDates(choix, envoye) && choix.type?.nom === envoye.type?.nom) {
    COMMENCES.courant.delete(code);
  }
}
