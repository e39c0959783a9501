import { EtatCompte } from "../../../commun/etat-compte.ts";
import type { FicheEtablissement } from "../../../commun/serveur/fiche.ts";
import type { ReservationCreee } from "../../../commun/serveur/reservation-creee.ts";
import { nouvelleTentative } from "../../../commun/tentative.ts";
import type { Retrait } from "../../../commun/une-fois.ts";
import { type Choix, datesProposees, memesDates, type TypeReservable } from "./choix.ts";

/** The booking that a traveller is making in one hotel. It is kept when they leave the form. */
export class Commencee {
  /** What the form shows, or showed when the traveller left it. */
  choix: Choix | null = null;
  /**
   * The choice that the traveller made in the form, and what the form had proposed. null: they have changed nothing, or
   * have booked since.
   */
  saisie: { choix: Choix; propose: Choix } | null = null;
  /** The request's key, and what was sent without an answer. */
  readonly tentative = nouvelleTentative<ReservationCreee>();
  /** The choices that are being sent, the latest first: the traveller may leave the form and send another. */
  enRoute: readonly Choix[] = [];
  /** Resolves when the last request has its result. The next request waits, since it may depend on this result. */
  envoi = Promise.resolve();
  /** The last choice that the traveller was told isn't booked. */
  manquee: Choix | null = null;
  /** Why `manquee` isn't booked, when no window has said it: the form shows this text when it is drawn next. */
  aDire = "";
  /** The message that a room is already booked, until the traveller has closed it: see `direMaintenant`. */
  presente: Retrait = null;
  /** Body of the screen on which the form was drawn last. */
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
 * Returns what the form starts with: the choice left there earlier, or `propose` if the traveller now searches for
 * something else. `typeVoulu`: the room type that the address names, which replaces the room chosen earlier.
 */
export function choixDeDepart(
  { saisie }: Commencee,
  types: readonly TypeReservable[],
  propose: Choix,
  typeVoulu: string | null,
): Choix {
  if (!saisie) return propose;
  const { choix, propose: avant } = saisie;
  const memeVenue =
    avant.personnes === propose.personnes &&
    // `propose` takes its dates from the search. They are those of `choix` if the traveller has tried to send it.
    (memesDates(avant, propose) || memesDates(choix, propose));
  if (!memeVenue) return propose;
  const type = typeVoulu === null ? types.find(({ nom }) => nom === choix.type?.nom) : undefined;
  return { ...choix, ...datesProposees(choix), type: type ?? propose.type };
}
