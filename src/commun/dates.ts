const deux = (nombre: number) => String(nombre).padStart(2, "0");

/** A local date as an ISO calendar date (year-month-day). */
export function jourIso(date: Date): string {
  return `${date.getFullYear()}-${deux(date.getMonth() + 1)}-${deux(date.getDate())}`;
}

/** Midnight, on the phone's clock, of an ISO calendar date. */
export function minuit(iso: string): Date {
  const [annee = Number.NaN, mois = Number.NaN, jour = Number.NaN] = iso.split("-").map(Number);
  return new Date(annee, mois - 1, jour);
}

/** The calendar day that a date or a date-time of the server begins with, or null when it names none. */
export function jourLu(texte: string): Date | null {
  const iso = /^\d{4}-\d{2}-\d{2}(?=$|[T ])/.exec(texte)?.[0];
  if (!iso) return null;
  const jour = minuit(iso);
  return jourIso(jour) === iso ? jour : null;
}

/** "2026-12-05" gives "05/12"; anything that is not three parts gives nothing. */
export function dateCourte(iso: string | null | undefined): string {
  const parties = (iso ?? "").split("-");
  return parties.length === 3 ? `${parties[2]}/${parties[1]}` : "";
}
