import type { Acteur, CodeOperation, ResultatControle } from "./droits.ts";

/** Whether this actor may do this, asked before every change. Without the rights nobody may change anything. */
export function controlerDroit(acteur: Acteur, code: CodeOperation): ResultatControle {
  return (
    window.QUORVEL_DROITS?.controler(acteur, code) ?? {
      ok: false,
      refus: true,
      erreur: "Droits indisponibles : aucune modification.",
    }
  );
}

/** The same, for what only needs to know whether to offer it. */
export const autorise = (acteur: Acteur, code: CodeOperation): boolean =>
  window.QUORVEL_DROITS?.autorise(acteur, code) ?? false;
