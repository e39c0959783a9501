import type { ContexteServicesClient } from "../../../../commun/espaces/contexte.ts";
import { icone } from "../../../../commun/icones-metier.ts";
import type {} from "../../../../espaces/client/demo-client/publie.ts";
import type {} from "../../../../espaces/client/tableau-client/publie.ts";
import type {} from "../../../../voyageur/fidelite-client/publie.ts";
import { roleActeur } from "../../cadre/acces.ts";
import { executer } from "../../cadre/executer.ts";
import { changerProfil } from "../../cadre/profil.ts";
import { APP_CLIENT, etat } from "../../etat.ts";
import { ouvrirAssistant } from "../../fenetres/aide.ts";
import { boiteDialogue, corpsDialogue, fermerDialogue, ouvrir } from "../../fenetres/dialogue.ts";
import { consulter } from "../../fenetres/fiche.ts";
import { base, fenetre } from "../contextes.ts";
import { type EcransEspace, present } from "./ecran.ts";

/** Functions that draw the pages of "Mon espace"; undefined while their data are missing. */
const tableau = () => (window.QUORVEL_CLIENT ? window.QUORVEL_TABLEAU_CLIENT : undefined);

/**
 * Functions that draw the pages of the meals and claims. The demonstration needs the kitchen's data for them; the
 * traveller's application asks the server.
 */
const services = () => (APP_CLIENT || present("QUORVEL_CUISINE") ? tableau() : undefined);

/** Returns a function that closes the window of these elements, if it is still open. */
const fermeture =
  ([premier]: readonly Node[]) =>
  () => {
    if (premier?.isConnected) fermerDialogue();
  };

const informer: ContexteServicesClient["informer"] = (titre, texte) => {
  const corps = corpsDialogue(texte);
  fenetre(titre, corps);
  return fermeture(corps);
};

const contexteServices = (): ContexteServicesClient => ({
  ...base(),
  acteur: roleActeur(),
  confirmer: (titre, contenu, libelle, action) => {
    ouvrir(
      boiteDialogue("confirmation", titre, contenu, [
        { texte: "Annuler", classe: "bouton secondaire" },
        { texte: libelle, action: () => executer(titre, action) },
      ]),
    );
    return fermeture(contenu);
  },
  informer,
  fenetre,
});

export const client: EcransEspace<"client"> = {
  accueil: {
    panne: "Tableau de bord non affiché (client)",
    dessiner: () =>
      window.QUORVEL_TABLEAU_CLIENT?.construire({
        ...base(),
        icone,
        consulter,
        menu: (sections) => {
          etat.menuTableau = sections;
        },
        // Passes on no buttons: the windows of this page have only "Fermer".
        fenetre: (titre, contenu) => fenetre(titre, contenu),
        informer,
      }),
  },
  modules: {
    fidelite: {
      panne: "Fidélité non affichée",
      dessiner: () => (window.QUORVEL_CLIENT_CONFIG?.api ? window.QUORVEL_FIDELITE_CLIENT?.page() : null),
    },
    reservations: {
      panne: "Mes réservations non affichées (client/reservations)",
      dessiner: () => tableau()?.construireReservations({ ...base(), fenetre }),
    },
    profil: {
      panne: "Profil du client non affiché (client/profil)",
      dessiner: () =>
        tableau()?.construireProfil({
          ...base(),
          changerProfil: etat.profilActif ? changerProfil : null,
          aide: () => ouvrirAssistant("ecran"),
        }),
    },
    restaurant: {
      panne: "Service du client non affiché (client/restaurant)",
      dessiner: () => services()?.construireRestaurant(contexteServices()),
    },
    reclamation: {
      panne: "Service du client non affiché (client/reclamation)",
      dessiner: () => services()?.construireReclamation(contexteServices()),
    },
  },
};
