import type { DonneesMenage } from "../../demo-menage/publie.ts";
import { verifier } from "./verifier.ts";

/** Returns the data of the maid's day. Throws if they are inconsistent, so that no page shows half of them. */
export function journee(): DonneesMenage {
  const M = window.QUORVEL_MENAGE;
  verifier(M);
  return M;
}
