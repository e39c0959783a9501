import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import type { Horodatage } from "../../demo-menage/publie.ts";

/** Time of an operation; null or absent: now. */
export type Moment = Date | number | null | undefined;

export function horodater(moment: Moment): Horodatage {
  const date = new Date(moment ?? Date.now());
  return { date: jourIso(date), heure: heureMinutes(date), instant: date.getTime() };
}

/** Sorts records, newest first; at the same instant, the highest reference first. */
export const plusRecents = <T extends { readonly ref: string; readonly instant: number }>(
  liste: readonly T[],
): T[] => [...liste].sort((a, b) => b.instant - a.instant || (a.ref < b.ref ? 1 : -1));
