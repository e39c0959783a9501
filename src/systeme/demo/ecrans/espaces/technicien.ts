import type {} from "../../../../espaces/technicien/tableau-technicien/publie.ts";
import { consulter } from "../../fenetres/fiche.ts";
import { base, contexteTechnicien, motifConsultation } from "../contextes.ts";
import { type EcransEspace, present } from "./ecran.ts";

/** Functions that draw the pages of the repairs; undefined while their data are missing. */
export const tableau = () => (present("QUORVEL_TECHNICIEN") ? window.QUORVEL_TABLEAU_TECHNICIEN : undefined);

export const technicien: EcransEspace<"technicien"> = {
  accueil: {
    panne: "Tableau de bord non affiché (accueil de l’espace technicien)",
    dessiner: () =>
      tableau()?.construire(
        contexteTechnicien(
          "Démonstration : création locale, en mémoire uniquement ; aucun technicien n’est averti, rien n’est transmis.",
        ),
      ),
  },
  modules: {
    interventions: {
      panne: "Interventions non affichées (technicien/interventions)",
      dessiner: () =>
        tableau()?.construireInterventions({
          ...contexteTechnicien(
            "Démonstration : modification locale, en mémoire uniquement ; rien n’est transmis.",
          ),
          consultation: motifConsultation(),
        }),
    },
    historique: {
      panne: "Historique non affiché (technicien/historique)",
      dessiner: () => tableau()?.construireHistorique({ ...base(), consulter }),
    },
  },
};
