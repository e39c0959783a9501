import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import type { DonneesTechnicien, Horodatage, Intervention, Moment } from "../../demo-technicien/publie.ts";

export const momentDe = (quand: Date): Moment => ({ date: jourIso(quand), heure: heureMinutes(quand) });

export const horodatage = (quand: Date, par: string): Horodatage => ({ ...momentDe(quand), par });

/** "2026-12-20 à 14:05" */
export const aHeure = (moment: Moment | null | undefined): string =>
  moment ? `${moment.date} à ${moment.heure}` : "";

export const estMoment = (moment: { date: string | null; heure: string | null } | null | undefined) =>
  /^\d{4}-\d{2}-\d{2}$/.test(moment?.date ?? "") && /^\d{2}:\d{2}$/.test(moment?.heure ?? "");

export const horodatageValide = (horodatage: Horodatage | null | undefined, par: string): boolean =>
  estMoment(horodatage) && horodatage?.par === par;

/** Main events of a repair, in the order that their dates must follow. */
export function jalons(i: Intervention): [libelle: string, moment: Moment][] {
  const suite: [string, Moment | null | undefined][] = [
    ["demande", i.demande],
    ["confirmation de la demande", i.confirmation],
    ["validation de la demande", i.validation],
    ...i.devis.flatMap(({ ref, creee, soumis, decisions }): [string, Moment | null][] => [
      [`${ref} (création)`, creee],
      [`${ref} (soumission)`, soumis],
      ...decisions.map((decision): [string, Moment] => [`${ref} (décision)`, decision]),
    ]),
    ["début des travaux", i.debut],
    ...i.fins.flatMap((fin, rang): [string, Moment | undefined][] => [
      ["déclaration de fin", fin],
      ["décision sur la fin", i.decisionsFin[rang]],
    ]),
    ["mise en attente", i.attente],
  ];
  return suite.flatMap(([libelle, moment]) => (moment ? [[libelle, moment]] : []));
}

/** The moment of an operation: `donne`, else now. If the clock was set back, the latest moment recorded. */
export function maintenant(T: DonneesTechnicien, donne?: Date | null, concernee?: Intervention): Date {
  if (donne) return donne;
  const passes = concernee
    ? jalons(concernee).map(([, { date, heure }]) => Date.parse(`${date}T${heure}`))
    : [];
  return new Date(Math.max(Date.now(), T.historique.at(-1)?.instant ?? 0, ...passes));
}
