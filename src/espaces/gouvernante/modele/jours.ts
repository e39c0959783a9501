import { dateEntiere, jourDecale, jourIso } from "../../../commun/dates.ts";

const JOURS = ["dimanche", "lundi", "mardi", "mercredi", "jeudi", "vendredi", "samedi"];

/** Days are counted from today: 0 is today, -1 yesterday. */
export const isoDe = (decalage: number): string => jourIso(jourDecale(decalage));

/** "15/10/2026". */
export const dateDe = (decalage: number): string => dateEntiere(isoDe(decalage));

export const nomJour = (decalage: number): string => JOURS[jourDecale(decalage).getDay()] ?? "";

/** The Monday of the day's week. */
export const lundiDe = (decalage: number): number => decalage - ((jourDecale(decalage).getDay() + 6) % 7);
