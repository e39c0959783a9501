import type { SourceModule } from "../../../../commun/espaces/modules.ts";
import type { SectionTableau } from "../../../../donnees/demo-tableaux/publie.ts";
import type { Composants } from "../../../../systeme/composants/publie.ts";

/** A section of this type, among those a dashboard may have. */
export type Section<T extends SectionTableau["type"]> = SectionTableau & { readonly type: T };

export function kit(): Composants {
  if (!window.QUORVEL_UI) throw new Error("Tableau de bord : composants absents");
  return window.QUORVEL_UI;
}

/** Where the figures of a panel can be read in full. */
export const noteSource = ({ espace, module }: SourceModule, precision = "."): HTMLElement =>
  kit().note(`Source : ${espace.nom} › ${module.nom}${precision}`);
