import { nuits } from "../../../commun/dates.ts";
import { type Controle, retenirValeur } from "../../../commun/formulaires/champ.ts";
import { INSECABLE, pluriel } from "../../../commun/typographie.ts";
import { referenceReservation } from "../../../systeme/demo/formulaires/reference.ts";
import type { HotelClient, ReservationClient } from "../demo-client/publie.ts";

/** What the traveller has chosen so far. The form's own fields hold the dates, the persons and the room type. */
export interface Demande {
  readonly champs: Readonly<Record<"arrivee" | "depart" | "personnes" | "type", Controle>>;
  /** Francs a night, by room type. */
  readonly tarifs: ReadonlyMap<string, number>;
  hotel: HotelClient | undefined;
  /** A type that this establishment offers. */
  chambre: string | undefined;
  reference: string;
  /** The bookings made on this screen. */
  readonly faites: ReservationClient[];
}

/** Booked or cleared, the form holds nothing that leaving would lose. */
export function retenirChoix({ champs }: Demande): void {
  for (const champ of Object.values(champs)) retenirValeur(champ);
}

/** Null when a date is missing. */
export function nuitsDe({ champs }: Demande): number | null {
  const { arrivee, depart } = champs;
  return arrivee.value && depart.value ? nuits(arrivee.value, depart.value) : null;
}

/** Null without a number, or for one that nobody can book. */
export function personnesDe({ champs }: Demande): number | null {
  const nombre = Number.parseInt(champs.personnes.value, 10);
  return nombre >= 1 ? nombre : null;
}

/** "2 nuits", on one line. */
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

/** A choice keeps the reference that it was booked under; any other gets one of its own before it can be paid. */
export function suivreReference(demande: Demande): void {
  const { faites, reference } = demande;
  const deja = faites.find((faite) => memeChoix(demande, faite));
  if (deja) demande.reference = deja.ref;
  else if (faites.some(({ ref }) => ref === reference)) demande.reference = nouvelleReference();
}
