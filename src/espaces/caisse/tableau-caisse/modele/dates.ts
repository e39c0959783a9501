import {
  dateEntiere,
  heureMinutes,
  jourDecale,
  dateCourte as jourEtMois,
  jourIso,
  jourLong,
  minuit,
} from "../../../../commun/dates.ts";
import type { DonneesCaisse, Encaissement, Horodatage } from "../../demo-caisse/publie.ts";

/** In this file, `jour` is a number of days from today, as in the records. */

/** "15/06/2026" */
export const dateCourte = (jour = 0): string => dateEntiere(jourIso(jourDecale(jour)));

/** "15/06" */
export const jourCourt = (jour: number): string => jourEtMois(jourIso(jourDecale(jour)));

export const dateDuJour = (C: DonneesCaisse): Date => jourDecale(C.journee.date ?? 0);

/** "15 juin 2026" */
export const dateJournee = (C: DonneesCaisse): string => jourLong(dateDuJour(C));

export const DATE_INCONNUE = "Date non renseignée";

/** Returns `date` for a payment of the current day. The date of any other payment is unknown. */
export const datePaiement = (C: DonneesCaisse, { journee }: Encaissement, date: string): string =>
  journee === C.journee.id ? date : DATE_INCONNUE;

export const dateLisible = (iso: string | null | undefined): string | null =>
  iso ? jourLong(minuit(iso)) : null;

/** "15/06/2026 09:05:00", with seconds as in QUORVEL PC, the hotel's own software. */
export function dateHeure(date: string, heure?: string | null): string {
  if (!heure) return `${date} — heure non renseignée`;
  return `${date} ${/^\d+:\d+$/.test(heure) ? `${heure}:00` : heure}`;
}

/** Time in milliseconds. null: the day or the hour is missing. */
export const instantDe = (iso?: string | null, heure?: string | null): number | null =>
  iso && heure ? new Date(`${iso}T${heure}`).getTime() : null;

export const horodatage = (moment = new Date()): Horodatage => ({
  date: jourIso(moment),
  heure: heureMinutes(moment),
  instant: moment.getTime(),
});
