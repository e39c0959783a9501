import { dateEntiere, jourDecale, jourIso, nomJour as nomDuJour } from "../../../commun/dates.ts";

/** ISO date of a day, counted from today: 0 is today, -1 yesterday. */
export const isoDe = (decalage: number): string => jourIso(jourDecale(decalage));

/** "15/10/2026". */
export const dateDe = (decalage: number): string => dateEntiere(isoDe(decalage));

export const nomJour = (decalage: number): string => nomDuJour(jourDecale(decalage));

/** Monday of the week that contains the day `decalage`. Both are counted in days from today. */
export const lundiDe = (decalage: number): number => decalage - ((jourDecale(decalage).getDay() + 6) % 7);
