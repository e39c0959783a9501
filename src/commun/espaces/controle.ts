import type {} from "../../donnees/demo-donnees/publie.ts";
import type { Acteur, ResultatControle } from "./droits.ts";

/** Whether this actor may do this, asked before every change. Without the rights nobody may change anything. */
export function controlerDroit(acteur: Acteur, code: string): ResultatControle {
  return (
    window.QUORVEL_DROITS?.controler(acteur, code) ?? {
      ok: false,
      refus: true,
      erreur: "Droits indisponibles : aucune modification.",
    }
  );
}
