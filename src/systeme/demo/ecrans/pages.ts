import { el } from "../../../commun/elements.ts";
import type { Espace } from "../../../commun/espaces/catalogue.ts";
import type { IdEspace } from "../../../commun/espaces/cles.ts";
import { type Acces, espaceProfil } from "../cadre/acces.ts";
import { adresseEspace, lireRoute } from "../cadre/adresses.ts";
import { ecranRefus } from "../cadre/refus.ts";
import { trouverEspace } from "../espaces.ts";
import { APP_CLIENT } from "../etat.ts";
import { ecranApropos } from "./absent.ts";
import { ecranAccueil, ecranEspace } from "./accueils.ts";
import { contenuIndisponible, enteteModule } from "./entete.ts";
import { essayer, type PageGestion } from "./espaces/ecran.ts";
import { ecransDe } from "./espaces/table.ts";
import { ecranModule } from "./module.ts";

/** The page of an address, and what the bars around it show. */
export interface Page {
  titre: string;
  sousTitre: string;
  /** Workspace whose menus are shown, unless the user only reads the page. */
  idEspace: IdEspace | "apropos" | null;
  /** Address to show instead, when the requested one names no page. */
  adresse?: string;
  dessiner: () => HTMLElement;
}

/** A page of a workspace that isn't one of its modules. */
const ecranGestion = (espace: Espace, page: PageGestion): HTMLElement =>
  el(
    "section",
    "ecran",
    enteteModule({ espace, titre: page.titre, type: page.type }),
    essayer(page, undefined) ?? contenuIndisponible(page.explication),
  );

function pageEspace(espace: Espace, segment: string, suite: readonly string[]): Page {
  const commun = { sousTitre: espace.nom, idEspace: espace.id };
  const module = espace.modules.find(({ id }) => id === segment);
  if (module) return { ...commun, titre: module.nom, dessiner: () => ecranModule(espace, module) };
  const gestion = ecransDe(espace.id).page?.(segment, suite);
  if (gestion) return { ...commun, titre: gestion.titre, dessiner: () => ecranGestion(espace, gestion) };
  return {
    ...commun,
    titre: espace.nom,
    sousTitre: "Espace métier",
    ...(segment && { adresse: adresseEspace(espace.id) }),
    dessiner: () => ecranEspace(espace),
  };
}

/** Finds the page of the current address. */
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
  if (espace) return pageEspace(espace, segment, suite);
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
