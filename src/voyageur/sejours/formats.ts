import { enHeures, jourCourt, jourLu, nomMoisCourt } from "../../commun/dates.ts";

export { francs as fc } from "../../commun/argent.ts";

/** This file writes the dates of the stays' screens. */

function ecrire(iso: string, forme: (jour: Date) => string): string {
  const jour = jourLu(iso);
  return jour ? forme(jour) : "";
}

/** "ven. 20 nov. 2026"; empty if the text isn't a date. */
export const dateLongue = (iso: string): string =>
  ecrire(iso, (jour) => `${jourCourt(jour)} ${jour.getFullYear()}`);

/** "ven. 20 nov." */
export const dateSansAnnee = (iso: string): string => ecrire(iso, jourCourt);

/** The day and the month of a date tile: "20" and "nov". */
export function jourEtMois(iso: string): { jour: string; mois: string } {
  const jour = jourLu(iso);
  return jour
    ? { jour: String(jour.getDate()), mois: nomMoisCourt(jour).replace(/\.$/, "") }
    : { jour: "—", mois: "" };
}

/** Writes a date from the server, with its time if it has one: "25 nov. 2026 à 14 h 30". No date: "—". */
export function dh(texte: string): string {
  if (!texte) return "—";
  const jour = jourLu(texte);
  if (!jour) return texte;
  const heure = texte.length > 10 ? ` à ${enHeures(texte.slice(11, 16))}` : "";
  return `${texte.slice(8, 10)} ${nomMoisCourt(jour)} ${texte.slice(0, 4)}${heure}`;
}

/** "20 nov. 26", in the columns of the history table. */
export const dateTableau = (iso: string): string =>
  ecrire(iso, (jour) => `${iso.slice(8, 10)} ${nomMoisCourt(jour)} ${iso.slice(2, 4)}`);
