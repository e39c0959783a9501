import type { DonneesMenage } from "../../demo-menage/publie.ts";
import { verifier } from "./verifier.ts";

/** The agent's day, once it has been checked: a screen shows it whole or not at all. */
export function journee(): DonneesMenage {
  const M = window.QUORVEL_MENAGE;
  verifier(M);
  return M;
}
