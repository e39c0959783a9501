import type { DonneesMenage } from "../../demo-menage/publie.ts";

/** Whether the maid has read an entry. Its key is "demande:", "note:" or "signalement:", then a reference. */
export const lu = (M: DonneesMenage | undefined, cle: string): boolean => M?.lus?.[cle] === true;

export function marquerLu(M: DonneesMenage | undefined, cle: string): void {
  if (!M) return;
  M.lus ??= {};
  M.lus[cle] = true;
}
