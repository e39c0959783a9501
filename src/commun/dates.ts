import { texte } from "./lecture.ts";
import { majuscule } from "./typographie.ts";

const deux = (nombre: number) => String(nombre).padStart(2, "0");

/** A local date as an ISO calendar date (year-month-day). */
export function jourIso(date: Date): string {
  return `${date.getFullYear()}-${deux(date.getMonth() + 1)}-${deux(date.getDate())}`;
}

/** The day that it is on the phone's clock, as an ISO calendar date. */
export const aujourdhui = (): string => jourIso(new Date());

/** "14:05", on the phone's clock. */
export const heureMinutes = (date: Date): string => `${deux(date.getHours())}:${deux(date.getMinutes())}`;

/** "14:05:09", on the phone's clock. */
export const heureSecondes = (date: Date): string => `${heureMinutes(date)}:${deux(date.getSeconds())}`;

/** "14:00" reads "14 h 00", and a missing hour "—". */
export const enHeures = (heure: string): string => heure.replace(":", " h ") || "—";

/** Written out: the platform takes longer to make its French format than to draw the page that it dates. */
const MOIS = [
  "janvier",
  "février",
  "mars",
  "avril",
  "mai",
  "juin",
  "juillet",
  "août",
  "septembre",
  "octobre",
  "novembre",
  "décembre",
];
const JOURS = ["dimanche", "lundi", "mardi", "mercredi", "jeudi", "vendredi", "samedi"];

const MOIS_COURTS = [
  "janv.",
  "févr.",
  "mars",
  "avr.",
  "mai",
  "juin",
  "juil.",
  "août",
  "sept.",
  "oct.",
  "nov.",
  "déc.",
];

export const nomMois = (date: Date): string => MOIS[date.getMonth()] ?? "";

/** "déc." */
export const nomMoisCourt = (date: Date): string => MOIS_COURTS[date.getMonth()] ?? "";

export const nomJour = (date: Date): string => JOURS[date.getDay()] ?? "";

/** "mar." */
export const nomJourCourt = (date: Date): string => `${nomJour(date).slice(0, 3)}.`;

/** "3 juin 2025" */
export const jourLong = (date: Date): string => `${date.getDate()} ${nomMois(date)} ${date.getFullYear()}`;

/** "mar. 22 déc." */
export const jourCourt = (date: Date): string =>
  `${nomJourCourt(date)} ${date.getDate()} ${nomMoisCourt(date)}`;

/** Midnight, on the phone's clock, of an ISO calendar date. */
export function minuit(iso: string): Date {
  const [annee = Number.NaN, mois = Number.NaN, jour = Number.NaN] = iso.split("-").map(Number);
  return new Date(annee, mois - 1, jour);
}

/** Whether a text is an ISO calendar date that exists. */
export const estJour = (texte: string): boolean => jourIso(minuit(texte)) === texte;

/** The day that a date or a date-time of the server begins with, or null when it names none. */
export function jourLu(texte: string): Date | null {
  const [iso = ""] = texte.split(/[T ]/);
  return estJour(iso) ? minuit(iso) : null;
}

/** The same as an ISO calendar date, without its hour; empty when it names none. */
export function lireJour(valeur: unknown): string {
  const jour = jourLu(texte(valeur));
  return jour ? jourIso(jour) : "";
}

/** "2026-12-05" gives "05/12"; anything that is not three parts gives nothing. */
export function dateCourte(iso: string | null | undefined): string {
  const parties = (iso ?? "").split("-");
  return parties.length === 3 ? `${parties[2]}/${parties[1]}` : "";
}

/** "2026-12-05" gives "05/12/2026"; anything that is not three parts stays as it is. */
export function dateEntiere(iso: string): string {
  const parties = iso.split("-");
  return parties.length === 3 ? parties.reverse().join("/") : iso;
}

declare global {
  /** When the page was opened: one moment for all its scripts, which count their days from it. */
  var QUORVEL_OUVERTURE: number | undefined;
}

globalThis.QUORVEL_OUVERTURE ??= Date.now();

/**
 * Midnight, on the phone's clock, so many days from the one on which the page was opened. What the demonstration holds is
 * dated so: its day lasts until the page is loaded again, and midnight moves none of its records.
 */
export function jourDecale(decalage: number): Date {
  const ouverture = new Date(globalThis.QUORVEL_OUVERTURE ?? Date.now());
  return new Date(ouverture.getFullYear(), ouverture.getMonth(), ouverture.getDate() + decalage);
}

/** "mercredi 21 octobre 2026" */
export const dateLongue = (date: Date, avecAnnee = true): string =>
  `${nomJour(date)} ${avecAnnee ? jourLong(date) : `${date.getDate()} ${nomMois(date)}`}`;

/** "Mercredi 21 octobre 2026", counted in the same way. */
export const dateJour = (decalage: number, avecAnnee = true): string =>
  majuscule(dateLongue(jourDecale(decalage), avecAnnee));

/** Days from one midnight to another, negative backwards. */
export const joursEntre = (debut: Date, fin: Date): number =>
  // Rounded: a day that changes the clock lasts 23 or 25 hours.
  Math.round((fin.getTime() - debut.getTime()) / 86_400_000);

/** Nights between two ISO calendar dates; none when one is missing or the order is wrong. */
export const nuits = (arrivee: string, depart: string): number =>
  Math.max(0, joursEntre(minuit(arrivee), minuit(depart)) || 0);

/** Records of one day, the latest first; of the same minute, the last to come. */
export const derniersDAbord = <T extends { readonly heure: string }>(liste: readonly T[]): T[] =>
  [...liste].reverse().sort((a, b) => (a.heure === b.heure ? 0 : a.heure < b.heure ? 1 : -1));
