import { decoder } from "../../../../commun/adresse.ts";
import type { PageCaisse } from "../../../../espaces/caisse/tableau-caisse/modele/vocabulaire.ts";
import type {} from "../../../../espaces/caisse/tableau-caisse/publie.ts";
import { roleActeur } from "../../cadre/acces.ts";
import { confirmerPuisInformer } from "../../fenetres/confirmation.ts";
import { illustrer } from "../allure-accueil.ts";
import { base, fenetre, motifConsultation } from "../contextes.ts";
import { dessinerTableau, tableauActif } from "../declaratif.ts";
import { type EcransEspace, type PageGestion, present } from "./ecran.ts";

const contexte = () => ({ ...base(), role: roleActeur(), fenetre });

/** The session's dashboard, with figures computed from the cash desk's data in place of its first section. */
function session(): HTMLElement | undefined {
  const config = tableauActif("caisse/session");
  const construire = window.QUORVEL_TABLEAU_CAISSE?.construireSession;
  if (!config || !construire || !present("QUORVEL_CAISSE")) return undefined;
  const chiffres = construire(contexte());
  const [premiere, ...suite] = config.sections;
  const tableau = dessinerTableau(premiere?.type === "kpis" ? { ...config, sections: suite } : config);
  const heros = tableau.querySelector(":scope > .tb-heros");
  if (heros) heros.after(chiffres);
  else tableau.prepend(chiffres);
  illustrer(tableau, "caisse");
  return tableau;
}

function pageCaisse(page: PageCaisse, parametre: string | undefined): PageGestion {
  return {
    titre: page.titre,
    type: "Gestion de la caisse",
    panne: `Écran non affiché (gestion de la caisse, ${page.id})`,
    explication:
      "Les données de démonstration de la caisse sont incomplètes : cet écran ne peut pas être affiché.",
    dessiner: () => {
      if (!present("QUORVEL_UI") || !present("QUORVEL_CAISSE")) throw new Error("jeu de la caisse absent");
      return window.QUORVEL_TABLEAU_CAISSE?.construirePage(
        { ...contexte(), confirmer: confirmerPuisInformer, consultation: motifConsultation() },
        page,
        // A malformed parameter is passed on as it was typed.
        parametre === undefined ? null : (decoder(parametre) ?? parametre),
      );
    },
  };
}

export const caisse: EcransEspace<"caisse"> = {
  accueil: {
    panne: "Tableau de bord non affiché (accueil de l’espace caissier)",
    dessiner: () =>
      present("QUORVEL_CAISSE") ? window.QUORVEL_TABLEAU_CAISSE?.construire(contexte()) : null,
  },
  modules: {
    session: {
      panne: "Tableau de bord non affiché (caisse/session, indicateurs de la caisse)",
      dessiner: session,
    },
  },
  page: (segment, [parametre]) => {
    const [, id] = /^gestion-(.*)$/.exec(segment) ?? [];
    const page = id && window.QUORVEL_TABLEAU_CAISSE?.page(id);
    return page ? pageCaisse(page, parametre) : null;
  },
};
