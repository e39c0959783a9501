import { aujourdhui, nuits } from "../../../commun/dates.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../../commun/serveur/fiche.ts";
import { demain } from "../recherche/criteres.ts";

/** A room type with a price per night. Only these can be booked online. */
export type TypeReservable = TypeChambreCatalogue & { tarifs: { nuit: number } };

/**
 * What the form shows. `type` is missing when the hotel has no room to book. Add a new field to `memeChoix` and
 * `demandeDe` too: the compiler doesn't ask for it there.
 */
export interface Choix {
  type: TypeReservable | undefined;
  /** ISO calendar dates, or empty. */
  arrivee: string;
  depart: string;
  personnes: number;
}

export const memesDates = (un: Choix, autre: Choix): boolean =>
  un.arrivee === autre.arrivee && un.depart === autre.depart;

export const memeChoix = (un: Choix, autre: Choix): boolean =>
  memesDates(un, autre) && un.type?.nom === autre.type?.nom && un.personnes === autre.personnes;

const reservable = (type: TypeChambreCatalogue): type is TypeReservable => type.tarifs.nuit !== null;

export const typesReservables = (fiche: FicheEtablissement): TypeReservable[] =>
  fiche.types_chambre.filter(reservable);

/** The most persons in one request. */
export const PERSONNES_MAX = 20;

export const maxPers = (type: TypeReservable | undefined): number => type?.capacite ?? PERSONNES_MAX;

/**
 * A missing or past arrival becomes today. A departure that isn't after the arrival becomes the day after the arrival.
 */
export function datesProposees(cherchees: Pick<Choix, "arrivee" | "depart">): typeof cherchees {
  const jour = aujourdhui();
  const passee = cherchees.arrivee < jour;
  const arrivee = passee ? jour : cherchees.arrivee;
  return { arrivee, depart: cherchees.depart > arrivee ? cherchees.depart : demain(arrivee) };
}

/** Returns what is wrong with a choice, or an empty text. */
export function fauteDe({ type, arrivee, depart, personnes }: Choix): string {
  if (!type || nuits(arrivee, depart) === 0) return "Choisissez un type de chambre et des dates valides.";
  if (!type.id) {
    return "Les informations de l’établissement ont changé : revenez à sa fiche puis réessayez.";
  }
  return Number.isInteger(personnes) && personnes >= 1 && personnes <= PERSONNES_MAX
    ? ""
    : `Indiquez un nombre de personnes entre 1 et ${PERSONNES_MAX}.`;
}

/** Makes the body of the request from a choice. */
export const demandeDe = (etablissement: string, { type, arrivee, depart, personnes }: Choix) => ({
  etablissement,
  type_chambre: type?.id,
  arrivee,
  depart,
  personnes,
});
