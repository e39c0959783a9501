import { el } from "../../../commun/elements.ts";
import type { Espace, Module } from "../../../commun/espaces/catalogue.ts";
import { rendreFormulaire } from "../formulaires/formulaire.ts";
import { rendreAbsent } from "./absent.ts";
import { compacterEntete, enteteModule } from "./entete.ts";
import { rendreIndicateurs, rendreListe } from "./listes.ts";

export function ecranModule(espace: Espace, module: Module): HTMLElement {
  const entete = enteteModule({ espace, titre: module.nom, type: "", disponible: module.type !== "absent" });
  const ecran = el("section", "ecran", entete);
  if (module.type === "indicateurs") rendreIndicateurs(module, ecran);
  else if (module.type === "liste") rendreListe(module, ecran);
  else if (module.type === "formulaire") rendreFormulaire(module, ecran);
  else rendreAbsent(module, ecran);
  compacterEntete(entete, module.type === "absent");
  return ecran;
}
