import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { CodeOperation } from "../../../../commun/espaces/droits.ts";
import type { Echec, OptionsAction } from "../../../../commun/espaces/resultat.ts";

/** Checks the role's right to an operation. Returns the refusal that the operation must return; null: it may go on. */
export function refusDroit(options: OptionsAction | undefined, code: CodeOperation): Echec | null {
  const droit = controlerDroit(options, code);
  if (droit.ok) return null;
  return { ok: false, refus: true, erreur: droit.erreur, erreurs: { general: droit.erreur } };
}
