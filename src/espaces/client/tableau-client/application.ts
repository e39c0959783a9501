import { pourVoyageur } from "../../../commun/configuration.ts";
import { outilsPresents } from "../../../commun/coque.ts";
import type {} from "../../../voyageur/profil-client/publie.ts";
import type {} from "../../../voyageur/restaurant-client/publie.ts";
import type {} from "../../../voyageur/sejours/publie.ts";

type Script = "QUORVEL_SEJOURS" | "QUORVEL_RESTO_CLIENT" | "QUORVEL_PROFIL_CLIENT";

/**
 * What draws a page of the traveller's own account, and null in the demonstration, which draws it from its records. It
 * throws where the script is missing: these records are nobody's.
 */
export function application<N extends Script>(nom: N): NonNullable<Window[N]> | null {
  if (!pourVoyageur()) return null;
  const script = outilsPresents() && window[nom];
  if (!script) throw new Error(`Tableau client : ${nom} absent`);
  return script;
}
