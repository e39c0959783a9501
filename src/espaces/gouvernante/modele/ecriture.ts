import { heureSecondes, jourIso } from "../../../commun/dates.ts";
import { controlerDroit } from "../../../commun/espaces/controle.ts";
import type { Acteur, CodeOperation } from "../../../commun/espaces/droits.ts";

/** Name that signs the head housekeeper's actions: the rights matrix gives her none. */
const SIGNATURE = "Gouvernante";

type Refus = { ok: false; refus: true; erreur: string };

/** Checks a right. Returns the name that signs the action, or the refusal. */
export function signer(acteur: Acteur, code: CodeOperation): { ok: true; par: string } | Refus {
  const droit = controlerDroit(acteur, code);
  return droit.ok
    ? { ok: true, par: droit.identite ?? SIGNATURE }
    : { ok: false, refus: true, erreur: droit.erreur };
}

export function dater(instant: Date): { date: string; heure: string } {
  return { date: jourIso(instant), heure: heureSecondes(instant) };
}

export const uniques = (liste: readonly string[] | null | undefined): string[] => [...new Set(liste)];
