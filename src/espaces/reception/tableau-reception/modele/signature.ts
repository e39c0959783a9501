import { heureMinutes, jourIso } from "../../../../commun/dates.ts";
import type { ResultatControle } from "../../../../commun/espaces/droits.ts";
import type { Signature } from "../../demo-reception/publie.ts";

/** Time of an operation. Absent or null: now. */
export type Moment = Date | number | null;

/**
 * Signature of a change: who made it, and when. The rights matrix has no name for the receptionist: a fixed one is
 * used.
 */
export function signer(
  { identite, role }: Extract<ResultatControle, { ok: true }>,
  maintenant?: Moment,
): Signature {
  const moment = new Date(maintenant ?? Date.now());
  return {
    par: identite ?? "RÉCEPTIONNISTE DÉMO",
    role,
    date: jourIso(moment),
    heure: heureMinutes(moment),
  };
}

/** "par GÉRANT DÉMO 1 le 2026-10-15 à 13:05" */
export const signee = ({ par, date, heure }: Signature): string => `par ${par} le ${date} à ${heure}`;
