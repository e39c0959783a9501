import { el } from "../../../commun/elements.ts";
import type { Espace, Module } from "../../../commun/espaces/catalogue.ts";
import { rendreCuisine } from "../../../espaces/cuisine/file/file.ts";
import { rendreFormulaire } from "../formulaires/formulaire.ts";
import { rendreAbsent } from "./absent.ts";
import { rendreCategoriesStock } from "./categories.ts";
import { dessinerTableau, tableauActif } from "./declaratif.ts";
import { compacterEntete, enteteModule } from "./entete.ts";
import { essayer, essayerPage } from "./espaces/ecran.ts";
import { ecransDe } from "./espaces/table.ts";
import { rendreIndicateurs, rendreListe } from "./listes.ts";

const LIBELLES_TYPE: Readonly<Record<Module["type"], string>> = {
  indicateurs: "Indicateurs",
  liste: "Liste",
  formulaire: "Formulaire",
  profil: "Profil",
  cuisine: "File de commandes",
  absent: "Non disponible",
  historique: "Historique",
  service: "",
};

/** Draws the plain page of a module, according to its type. */
function rendreType({ id }: Espace, module: Module, ecran: HTMLElement): void {
  switch (module.type) {
    case "indicateurs":
      return rendreIndicateurs(module, ecran);
    case "liste":
      if (id === "stock" && module.id === "articles" && window.QUORVEL_STOCK?.categories.length) {
        return rendreCategoriesStock(module, ecran);
      }
      return rendreListe(module, ecran);
    case "formulaire":
      return rendreFormulaire(module, ecran);
    case "cuisine":
      return rendreCuisine(module, ecran);
    default:
      return rendreAbsent(module, ecran);
  }
}

/** A module's page: drawn by the workspace itself, else the module's dashboard, else the plain page of its type. */
export function ecranModule(espace: Espace, module: Module): HTMLElement {
  const cle = `${espace.id}/${module.id}`;
  const { modules, avant } = ecransDe(espace.id);
  const absent = module.type === "absent";
  const entete = enteteModule({
    espace,
    titre: module.nom,
    type: LIBELLES_TYPE[module.type],
    disponible: !absent,
  });
  compacterEntete(entete, absent);
  const ecran = el("section", "ecran", entete, essayer(avant?.[module.id], undefined));
  const declaratif = {
    panne: `Tableau de bord non affiché (${cle})`,
    dessiner: () => {
      const config = tableauActif(cle);
      return config && dessinerTableau(config);
    },
  };
  const contenu = essayerPage(modules?.[module.id], module) ?? essayer(declaratif, undefined);
  if (contenu) ecran.append(contenu);
  else rendreType(espace, module, ecran);
  return ecran;
}
