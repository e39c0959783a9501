import { jourLu } from "../../commun/dates.ts";

export { francs as fc } from "../../commun/argent.ts";

/** How the stays write dates and, in the history table, money. */

/** Made when it is first needed: a formatter is slow to make on a cheap phone. */
function format(options: Intl.DateTimeFormatOptions): (jour: Date) => string {
  let fait: Intl.DateTimeFormat | undefined;
  return (jour) => {
    fait ??= new Intl.DateTimeFormat("fr-FR", options);
    return fait.format(jour);
  };
}

const LONGUE = format({ weekday: "short", day: "numeric", month: "short", year: "numeric" });
const JOURNEE = format({ weekday: "short", day: "numeric", month: "short" });
const MOIS = format({ month: "short" });
const DATEE = format({ day: "2-digit", month: "short", year: "numeric" });

function ecrire(iso: string, forme: (jour: Date) => string): string {
  const jour = jourLu(iso);
  return jour ? forme(jour) : "";
}

/** "ven. 20 nov. 2026", or nothing for what is no date. */
export const dateLongue = (iso: string): string => ecrire(iso, LONGUE);

/** "ven. 20 nov." */
export const dateSansAnnee = (iso: string): string => ecrire(iso, JOURNEE);

/** The day and the month of a date tile: "20" and "nov". */
export function jourEtMois(iso: string): { jour: string; mois: string } {
  const jour = jourLu(iso);
  return jour
    ? { jour: String(jour.getDate()), mois: MOIS(jour).replace(/\.$/, "") }
    : { jour: "—", mois: "" };
}

/** A server's date or date-time: "25 nov. 2026 à 14 h 30", "—" when there is none. */
export function dh(texte: string): string {
  if (!texte) return "—";
  const jour = jourLu(texte);
  if (!jour) return texte;
  const heure = texte.length > 10 ? ` à ${texte.slice(11, 13)} h ${texte.slice(14, 16)}` : "";
  return DATEE(jour) + heure;
}

const COURTE = format({ day: "2-digit", month: "short", year: "2-digit" });

/** "20 nov. 26", in the columns of the history table. */
export const dateTableau = (iso: string): string => ecrire(iso, COURTE);
