import { jourLong, minuit, nomMoisCourt } from "../../../commun/dates.ts";

/** "2026-10" */
export const moisCle = (iso: string): string => iso.slice(0, 7);

/** The same day `n` months later. 31 January plus one month gives a day in March. */
export const ajouterMois = (date: Date, n: number): Date =>
  new Date(date.getFullYear(), date.getMonth() + n, date.getDate());

/** "14/10/2026 15:42" */
export const dateHeure = (iso: string, heure: string): string =>
  `${iso.split("-").reverse().join("/")} ${heure}`;

/** Turns "2026-10-14 15:42" into "14/10/2026 15:42". null: the arrival or the departure hasn't happened. */
export function heureEffective(moment: string | null | undefined): string | null {
  if (!moment) return null;
  const [jour = "", heure = ""] = moment.split(" ");
  return dateHeure(jour, heure);
}

/** "3 juin 2025" */
export const dateLongue = (iso: string): string => jourLong(minuit(iso));

/** "sept. 2026" */
export function moisCourt(cle: string): string {
  const premier = minuit(`${cle}-01`);
  return `${nomMoisCourt(premier)} ${premier.getFullYear()}`;
}

/** Returns the newest first, from a list kept oldest first. */
export const recentes = <T>(liste: readonly T[]): T[] => [...liste].reverse();
