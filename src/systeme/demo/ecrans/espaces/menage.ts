import { el } from "../../../../commun/elements.ts";
import type { Module } from "../../../../commun/espaces/catalogue.ts";
import type {} from "../../../../espaces/menage/demo-menage/publie.ts";
import type {} from "../../../../espaces/menage/tableau-menage/publie.ts";
import { roleActeur } from "../../cadre/acces.ts";
import { quitterPuis } from "../../cadre/depart.ts";
import { recommencer } from "../../cadre/redessiner.ts";
import { confirmerPuisInformer } from "../../fenetres/confirmation.ts";
import { consulter } from "../../fenetres/fiche.ts";
import { confirmerAvec, FERMER_SECONDAIRE, fenetre } from "../contextes.ts";
import { dessinerTableau, tableauActif } from "../declaratif.ts";
import { rendreListe } from "../listes.ts";
import type { EcransEspace } from "./ecran.ts";

/** Functions that draw the maid's pages; undefined while the day's data are missing. */
const tableau = () => (window.QUORVEL_MENAGE ? window.QUORVEL_TABLEAU_MENAGE : undefined);

const rapport = (module: Module) => ({
  module,
  role: roleActeur(),
  confirmer: confirmerAvec(
    "Démonstration : enregistrement local, en mémoire uniquement ; rien n’est transmis.",
  ),
});

const registre = (module: Module) => ({
  ...rapport(module),
  consulter,
  confirmerServeur: confirmerPuisInformer,
  fenetre,
});

/** The dashboard, with what the maid has received and, above it, the result of the last operation. */
function accueil(): HTMLElement | undefined {
  const menage = tableau();
  const config = tableauActif("menage");
  if (!menage || !config) return undefined;
  menage.synchroniser();
  const contenu = dessinerTableau(config);
  contenu.firstElementChild?.after(menage.carteMoyenne());

  const recus = menage.panneauRecus({ fenetre });
  const grille = recus.querySelector<HTMLElement>(".menage-recus-kpis");
  if (grille) {
    menage.panneauSignalements({ consulter, confirmerServeur: confirmerPuisInformer, fenetre, grille });
  }
  const indicateurs = contenu.querySelector(":scope > .tb-kpis");
  if (indicateurs) indicateurs.after(recus);
  else contenu.append(recus);

  // Reading this result also clears it. It is read last, so that an error above doesn't lose it.
  const retour = menage.retour();
  return retour ? el("div", null, menage.bandeauRetour(retour), contenu) : contenu;
}

export const menage: EcransEspace<"menage"> = {
  accueil: {
    panne: "Tableau de bord non affiché (accueil de l’espace agent d’entretien)",
    dessiner: accueil,
  },
  avant: {
    chambres: {
      panne: "Liste non recalculée (menage/chambres, modèle d’entretien)",
      dessiner: () => {
        tableau()?.synchroniser();
        return null;
      },
    },
  },
  modules: {
    "compte-rendu": {
      panne: "Compte rendu guidé non affiché (menage/compte-rendu)",
      dessiner: (module) => tableau()?.construireCompteRendu(rapport(module)),
    },
    consommables: {
      panne: "Consommables non affichés (menage/consommables)",
      dessiner: (module) => {
        tableau()?.synchroniser();
        return tableau()?.construireConsommables({
          ...registre(module),
          liste: rendreListe,
          fenetre: (titre, contenu, boutons = [FERMER_SECONDAIRE]) => fenetre(titre, contenu, boutons),
        });
      },
    },
    objets: {
      panne: "Registre des objets trouvés non affiché (menage/objets)",
      dessiner: (module) => tableau()?.construireObjets(registre(module)),
    },
    chambres: {
      panne: "Liste filtrée non affichée (menage/chambres)",
      dessiner: (module) =>
        tableau()?.construireListe({
          ...registre(module),
          liste: rendreListe,
          retour: () => quitterPuis(recommencer),
        }),
    },
  },
  page: (segment, suite) => {
    if (segment !== "historique" || suite.length > 0 || !window.QUORVEL_TABLEAU_MENAGE) return null;
    return {
      titre: "Historique de la journée",
      type: "Historique",
      panne: "Historique non affiché (agent d’entretien)",
      explication:
        "Les données de démonstration de l’agent d’entretien sont incohérentes : l’historique ne peut pas être affiché.",
      dessiner: () => window.QUORVEL_TABLEAU_MENAGE?.construireHistorique({ consulter }),
    };
  },
};
