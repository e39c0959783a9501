import { pourVoyageur } from "../../../commun/configuration.ts";
import { outilsPresents } from "../../../commun/coque.ts";
import type {} from "../../../voyageur/profil-client/publie.ts";
import type {} from "../../../voyageur/restaurant-client/publie.ts";
import type {} from "../../../voyageur/sejours/publie.ts";

type Script = "QUORVEL_SEJOURS" | "QUORVEL_RESTO_CLIENT" | "QUORVEL_PROFIL_CLIENT";

/**
 * Returns the script that draws a page of the traveller's own account, or null in the demonstration. Throws if that
 * script is missing: fictitious records must not be shown instead.
 */
export function application<N extends Script>(nom: N): NonNullable<Window[N]> | null {
  if (!pourVoyageur()) return null;
  const script = outilsPresents() && window[nom];
  if (!script) throw new Error(`Tableau client : ${nom} absent`);
  return script;
}
