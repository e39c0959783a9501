import { jourIso } from "../../../commun/dates.ts";
import type { WeekEnd } from "../publie.ts";

const MOIS = "janvier février mars avril mai juin juillet août septembre octobre novembre décembre".split(
  " ",
);

const VENDREDI = 5;

const ecrire = (jour: Date): string => `${jour.getDate()} ${MOIS[jour.getMonth()]}`;

/** Next weekend, from Friday (today, on a Friday) to Sunday. */
export function weekEnd(aujourdhui = new Date()): WeekEnd {
  const debut = new Date(aujourdhui.getFullYear(), aujourdhui.getMonth(), aujourdhui.getDate());
  debut.setDate(debut.getDate() + ((VENDREDI - debut.getDay() + 7) % 7));
  const fin = new Date(debut);
  fin.setDate(fin.getDate() + 2);
  return {
    debut: jourIso(debut),
    fin: jourIso(fin),
    texte: `${ecrire(debut)} - ${ecrire(fin)}`,
    nuits: 2,
  };
}

const EMPLACEMENT = /\{\s*week-?end\s*\}/gi;

/** Whether a published text has a place for the next weekend's dates, as "Du {week-end}" has. */
export const parleDuWeekEnd = (texte: string): boolean => texte.search(EMPLACEMENT) >= 0;

export const texteVitrine = (texte: string | null | undefined): string =>
  (texte ?? "").replace(EMPLACEMENT, () => weekEnd().texte);
