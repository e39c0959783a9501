import type { IdEspace } from "../../../commun/espaces/cles.ts";
import { type Acces, espaceProfil } from "../cadre/acces.ts";
import { lireRoute } from "../cadre/adresses.ts";
import { ecranRefus } from "../cadre/refus.ts";
import { trouverEspace } from "../espaces.ts";
import { APP_CLIENT } from "../etat.ts";
import { ecranApropos } from "./absent.ts";
import { ecranAccueil, ecranEspace } from "./accueils.ts";
import { ecranGestion } from "./cadres.ts";
import { ecransDe } from "./espaces/table.ts";
import { ecranModule } from "./module.ts";

/** What an address shows, and what the bar says of it. */
export interface Page {
  titre: string;
  sousTitre: string;
  /** Whose menus stand around it. */
  idEspace: IdEspace | "apropos" | null;
  dessiner: () => HTMLElement;
}

/** The page of the address shown. */
export function pageDe(acces: Acces): Page {
  if (acces.mode === "refus") {
    return {
      titre: "Accès non autorisé",
      sousTitre: acces.espace.nom,
      idEspace: espaceProfil(),
      dessiner: () => ecranRefus(acces),
    };
  }
  const [premier, idEspace, segment = "", ...suite] = lireRoute();
  const espace = premier === "e" ? trouverEspace(idEspace) : undefined;
  if (espace) {
    const module = espace.modules.find(({ id }) => id === segment);
    const sousTitre = espace.nom;
    if (module) {
      return {
        titre: module.nom,
        sousTitre,
        idEspace: espace.id,
        dessiner: () => ecranModule(espace, module),
      };
    }
    const gestion = ecransDe(espace.id).page?.(segment, suite);
    if (gestion) {
      return {
        titre: gestion.titre,
        sousTitre,
        idEspace: espace.id,
        dessiner: () => ecranGestion(espace, gestion),
      };
    }
    return {
      titre: espace.nom,
      sousTitre: "Espace métier",
      idEspace: espace.id,
      dessiner: () => ecranEspace(espace),
    };
  }
  if (premier === "apropos") {
    return {
      titre: "À propos",
      sousTitre: APP_CLIENT ? "" : "Démonstration",
      idEspace: "apropos",
      dessiner: ecranApropos,
    };
  }
  return { titre: "QUORVEL", sousTitre: "Démonstration mobile", idEspace: null, dessiner: ecranAccueil };
}
