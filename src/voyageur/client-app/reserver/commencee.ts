import { EtatCompte } from "../../../commun/etat-compte.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import type { ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import { nouvelleTentative } from "../../../commun/tentative.ts";
import { type Choix, datesProposees, memesDates, type TypeReservable } from "./choix.ts";

/** The booking that a traveller is making in one establishment. It outlives its form, which may be left at any moment. */
export class Commencee {
  /** What the form shows, or showed when it was left. */
  choix: Choix | null = null;
  /** What the traveller has changed the form to, and what it had proposed. */
  entamee: { choix: Choix; propose: Choix } | null = null;
  /** The key of the request, and what was lost of it. */
  readonly tentative = nouvelleTentative<ReservationCreee>();
  /** The choice on its way to the establishment. */
  enRoute: Choix | null = null;
  /** Ends with the answer to the last request: the next one leaves only then, since it may depend on it. */
  envoi = Promise.resolve();
  /** The choice that the traveller was told isn't booked. */
  manquee: Choix | null = null;
  /** Why it isn't, when only the form can still say it. */
  aDire = "";
  /** The body of the screen where the form was drawn last. */
  corps: HTMLElement | null = null;

  constructor(public fiche: FicheEtablissement) {}
}

const COMMENCEES = new EtatCompte(() => new Map<string, Commencee>());

export function commenceeDe(fiche: FicheEtablissement): Commencee {
  const commencee = COMMENCEES.courant.get(fiche.code) ?? new Commencee(fiche);
  commencee.fiche = fiche;
  COMMENCEES.courant.set(fiche.code, commencee);
  return commencee;
}

/**
 * What the form starts with: the choice begun there earlier, or `propose` when the traveller comes for something else.
 * `typeVoulu` tells that they come for the room type proposed.
 */
export function choixDeDepart(
  { entamee }: Commencee,
  types: readonly TypeReservable[],
  propose: Choix,
  typeVoulu: boolean,
): Choix {
  if (!entamee) return propose;
  const { choix, propose: avant } = entamee;
  const memeVenue =
    avant.personnes === propose.personnes &&
    // Sending a choice makes its dates those searched for.
    (memesDates(avant, propose) || memesDates(choix, propose));
  if (!memeVenue) return propose;
  const type = typeVoulu ? undefined : types.find(({ nom }) => nom === choix.type?.nom);
  return { ...choix, ...datesProposees(choix), type: type ?? propose.type };
}
