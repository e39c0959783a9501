import type { DonneesMenage } from "../../demo-menage/publie.ts";
import { verifier } from "./verifier.ts";

/** Returns the agent's day once checked. Throws when it is inconsistent, so that no screen shows half of it. */
export function journee(): DonneesMenage {
  const M = window.QUORVEL_MENAGE;
  verifier(M);
  return M;
}
