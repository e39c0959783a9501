import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { verifier } from "../../modele/verifier.ts";

/** Returns the cash desk's records. Throws if they contradict each other: no page shows a wrong figure. */
export function jeuCaisse(): DonneesCaisse {
  const { QUORVEL_CAISSE } = window;
  verifier(QUORVEL_CAISSE);
  return QUORVEL_CAISSE;
}
