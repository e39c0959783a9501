import type { SourceModule } from "../../../../commun/espaces/modules.ts";
import type { SectionTableau } from "../../../../donnees/demo-tableaux/publie.ts";
import { composants } from "../contextes.ts";

/** A section of this type, among those a dashboard may have. */
export type Section<T extends SectionTableau["type"]> = SectionTableau & { readonly type: T };

/** Where the figures of a panel can be read in full. */
export const noteSource = ({ espace, module }: SourceModule, precision = "."): HTMLElement =>
  composants().note(`Source : ${espace.nom} › ${module.nom}${precision}`);
