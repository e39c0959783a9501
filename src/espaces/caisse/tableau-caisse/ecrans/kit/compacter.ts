import type { Composants } from "../../../../../commun/espaces/composants.ts";
import type { IdPage } from "../../modele/vocabulaire.ts";
import { repliable } from "./repliable.ts";

/** Pages on which `compacterPage` makes the panels foldable, and how many panels at the top are open at first. */
const PREMIER_OUVERT: Readonly<Partial<Record<IdPage, number>>> = {
  finance: 0,
  mouvements: 1,
  chiffre: 1,
  cloture: 2,
};

export function compacterPage(ctx: { UI: Composants }, id: IdPage, racine: HTMLElement): HTMLElement {
  const ouverts = PREMIER_OUVERT[id];
  if (ouverts === undefined) return racine;
  const panneaux = racine.querySelectorAll<HTMLElement>(":scope > .tb-panneau:not(.tb-caisse-repli)");
  for (const [rang, panneau] of panneaux.entries()) repliable(ctx, panneau, { ouvert: rang < ouverts });
  return racine;
}
