import type { SourceModule } from "../../../../commun/espaces/modules.ts";
import type { SectionTableau } from "../../../../donnees/demo-tableaux/publie.ts";
import { composants } from "../contextes.ts";

/** Description of the dashboard sections of type `T`. */
export type Section<T extends SectionTableau["type"]> = SectionTableau & { readonly type: T };

/** Note that names the module from which a panel's figures come. */
export const noteSource = ({ espace, module }: SourceModule, precision = "."): HTMLElement =>
  composants().note(`Source : ${espace.nom} › ${module.nom}${precision}`);
