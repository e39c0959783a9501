import type { DonneesCaisse } from "../../../demo-caisse/publie.ts";
import { verifier } from "../../modele/verifier.ts";

/** The day of the cash desk, checked: no screen is drawn from records that contradict each other. */
export function jeuCaisse(): DonneesCaisse {
  const { QUORVEL_CAISSE } = window;
  verifier(QUORVEL_CAISSE);
  return QUORVEL_CAISSE;
}
