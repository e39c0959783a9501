import type { DonneesMenage } from "../../demo-menage/publie.ts";

/** What the maid has opened, by its key: "demande:", "note:" or "signalement:" and a reference. */
export const lu = (M: DonneesMenage | undefined, cle: string): boolean => M?.lus?.[cle] === true;

export function marquerLu(M: DonneesMenage | undefined, cle: string): void {
  if (!M) return;
  M.lus ??= {};
  M.lus[cle] = true;
}
