import { texte } from "./lecture.ts";
import { majuscule } from "./typographie.ts";

const deux = (nombre: number) => String(nombre).padStart(2, "0");

/** A local date as an ISO calendar date (year-month-day). */
export function jourIso(date: Date): string {
  return `${date.getFullYear()}-${deux(date.getMonth() + 1)}-${deux(date.getDate())}`;
}

/** Today on the phone's clock, as an ISO calendar date. */
export const aujourdhui = (): string => jourIso(new Date());

/** "14:05", on the phone's clock. */
export const heureMinutes = (date: Date): string => `${deux(date.getHours())}:${deux(date.getMinutes())}`;

/** "14:05:09", on the phone's clock. */
export const heureSecondes = (date: Date): string => `${heureMinutes(date)}:${deux(date.getSeconds())}`;

/** "14:00" becomes "14 h 00"; an empty text becomes "—". */
export const enHeures = (heure: string): string => heure.replace(":", " h ") || "—";

/** French names, written here because `Intl.DateTimeFormat` takes longer to start than a page to draw. */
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

/** Midnight of an ISO calendar date, on the phone's clock. */
export function minuit(iso: string): Date {
  const [annee = Number.NaN, mois = Number.NaN, jour = Number.NaN] = iso.split("-").map(Number);
  return new Date(annee, mois - 1, jour);
}

/** Whether a text is an ISO calendar date that exists. */
export const estJour = (texte: string): boolean => jourIso(minuit(texte)) === texte;

/** Reads the day from a date of the server, with or without an hour; null: there is none. */
export function jourLu(texte: string): Date | null {
  const [iso = ""] = texte.split(/[T ]/);
  return estJour(iso) ? minuit(iso) : null;
}

/** Reads a day like `jourLu`, but returns an ISO calendar date, or an empty text if there is none. */
export function lireJour(valeur: unknown): string {
  const jour = jourLu(texte(valeur));
  return jour ? jourIso(jour) : "";
}

/** "2026-12-05" becomes "05/12"; a text that isn't a date becomes empty. */
export function dateCourte(iso: string | null | undefined): string {
  const parties = (iso ?? "").split("-");
  return parties.length === 3 ? `${parties[2]}/${parties[1]}` : "";
}

/** "2026-12-05" becomes "05/12/2026"; a text that isn't a date stays as it is. */
export function dateEntiere(iso: string): string {
  const parties = iso.split("-");
  return parties.length === 3 ? parties.reverse().join("/") : iso;
}

declare global {
  /**
   * When the demonstration was opened; its engine notes this moment. All scripts of the page share it, so that
   * `jourDecale` returns the same day in each.
   */
  var QUORVEL_OUVERTURE: number | undefined;
}

/**
 * Midnight, `decalage` days after the day on which the demonstration was opened. Its dates are counted from that day,
 * so that they don't change if the page stays open after midnight.
 */
export function jourDecale(decalage: number): Date {
  const ouverture = new Date(globalThis.QUORVEL_OUVERTURE ?? Date.now());
  return new Date(ouverture.getFullYear(), ouverture.getMonth(), ouverture.getDate() + decalage);
}

/** "mercredi 21 octobre 2026" */
export const dateLongue = (date: Date, avecAnnee = true): string =>
  `${nomJour(date)} ${avecAnnee ? jourLong(date) : `${date.getDate()} ${nomMois(date)}`}`;

/** "Mercredi 21 octobre 2026", for the day that `jourDecale` returns. */
export const dateJour = (decalage: number, avecAnnee = true): string =>
  majuscule(dateLongue(jourDecale(decalage), avecAnnee));

/** Days from one midnight to another; negative if `fin` comes first. */
export const joursEntre = (debut: Date, fin: Date): number =>
  // Rounded, because a day on which the clock changes lasts 23 or 25 hours.
  Math.round((fin.getTime() - debut.getTime()) / 86_400_000);

/** Nights between two ISO calendar dates; 0 if one is missing or if they are in the wrong order. */
export const nuits = (arrivee: string, depart: string): number =>
  Math.max(0, joursEntre(minuit(arrivee), minuit(depart)) || 0);

/** Sorts the records of one day, the latest first. Within one minute, the last of the list comes first. */
export const derniersDAbord = <T extends { readonly heure: string }>(liste: readonly T[]): T[] =>
  [...liste].reverse().sort((a, b) => (a.heure === b.heure ? 0 : a.heure < b.heure ? 1 : -1));
