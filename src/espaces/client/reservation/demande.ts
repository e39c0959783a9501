import { nuits } from "../../../commun/dates.ts";
import { type Controle, retenirValeur } from "../../../commun/formulaires/champ.ts";
import { INSECABLE, pluriel } from "../../../commun/typographie.ts";
import { referenceReservation } from "../../../systeme/demo/formulaires/reference.ts";
import type { HotelClient, ReservationClient } from "../demo-client/publie.ts";

/** The booking being prepared. The form's fields (`champs`) hold the dates, the persons and the room type. */
export interface Demande {
  readonly champs: Readonly<Record<"arrivee" | "depart" | "personnes" | "type", Controle>>;
  /** Francs a night, by room type. */
  readonly tarifs: ReadonlyMap<string, number>;
  hotel: HotelClient | undefined;
  /** The room type chosen, always one that `hotel` offers. */
  chambre: string | undefined;
  reference: string;
  /** Bookings already made on this page. */
  readonly faites: ReservationClient[];
}

/** Marks the form as saved: leaving the page no longer asks for confirmation. */
export function retenirChoix({ champs }: Demande): void {
  for (const champ of Object.values(champs)) retenirValeur(champ);
}

/** Number of nights. null: a date is missing. */
export function nuitsDe({ champs }: Demande): number | null {
  const { arrivee, depart } = champs;
  return arrivee.value && depart.value ? nuits(arrivee.value, depart.value) : null;
}

/** Number of persons. null: nothing was typed, or less than 1. */
export function personnesDe({ champs }: Demande): number | null {
  const nombre = Number.parseInt(champs.personnes.value, 10);
  return nombre >= 1 ? nombre : null;
}

/** "2 nuits", with a no-break space. */
export const denombrer = (nombre: number, mot: string): string =>
  `${nombre}${INSECABLE}${pluriel(nombre, mot)}`;

export const nouvelleReference = (): string =>
  referenceReservation((window.QUORVEL_CLIENT?.reservations.length ?? 0) + 1);

const memeChoix = (demande: Demande, faite: ReservationClient): boolean =>
  faite.hotel === demande.hotel?.id &&
  faite.chambre === demande.champs.type.value &&
  faite.arrivee === demande.champs.arrivee.value &&
  faite.depart === demande.champs.depart.value &&
  faite.personnes === (personnesDe(demande) ?? undefined);

/**
 * Reference for the current choice. If it is already booked on this page, returns its booking's reference. Otherwise,
 * returns one that no booking has.
 */
export function referenceDuChoix(demande: Demande): string {
  const { faites, reference } = demande;
  const deja = faites.find((faite) => memeChoix(demande, faite));
  if (deja) return deja.ref;
  return faites.some(({ ref }) => ref === reference) ? nouvelleReference() : reference;
}
