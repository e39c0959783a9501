import type { Acteur, CodeOperation, ResultatControle } from "./droits.ts";

/**
 * Checks whether someone may carry out an operation. Call it before every change. If the rights haven't loaded, nobody
 * may.
 */
export function controlerDroit(acteur: Acteur, code: CodeOperation): ResultatControle {
  return (
    window.QUORVEL_DROITS?.controler(acteur, code) ?? {
      ok: false,
      refus: true,
      erreur: "Droits indisponibles : aucune modification.",
    }
  );
}

/** Like `controlerDroit`, but returns only true or false, to decide whether to offer an operation. */
export const autorise = (acteur: Acteur, code: CodeOperation): boolean =>
  window.QUORVEL_DROITS?.autorise(acteur, code) ?? false;
