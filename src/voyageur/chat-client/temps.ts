import { dateCourte, heureMinutes, jourIso } from "../../commun/dates.ts";

const JOUR = 86_400_000;

function lireDate(iso: string): Date | null {
  const date = new Date(iso);
  return Number.isNaN(date.getTime()) ? null : date;
}

/** The time of a message: "14:05". */
export function minute(iso: string): string {
  const date = lireDate(iso);
  return date ? heureMinutes(date) : "";
}

/** Time of an exchange's last message, for the list: the hour, "Hier", or the day and month. */
export function heure(iso: string, maintenant = new Date()): string {
  const date = lireDate(iso);
  if (!date) return "";
  const jour = jourIso(date);
  if (jour === jourIso(maintenant)) return heureMinutes(date);
  if (jour === jourIso(new Date(maintenant.getTime() - JOUR))) return "Hier";
  return dateCourte(jour);
}

/** Date shown above the messages of a day: "Aujourd’hui", or "lundi 2 mars". */
export function jour(iso: string, maintenant = new Date()): string {
  const date = lireDate(iso);
  if (!date) return "";
  if (jourIso(date) === jourIso(maintenant)) return "Aujourd’hui";
  return date.toLocaleDateString("fr-FR", { weekday: "long", day: "numeric", month: "long" });
}
