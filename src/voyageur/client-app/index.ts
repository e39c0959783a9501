import { montant } from "../../commun/argent.ts";
import { ouvrirCarte } from "../../commun/carte.ts";
import { racineServeur } from "../../commun/configuration.ts";
import { dateCourte } from "../../commun/dates.ts";
import { garderSecondAppui } from "../../commun/double-appui.ts";
import { bouton, el, vider } from "../../commun/elements.ts";
import { menerAuChamp, occuper } from "../../commun/formulaires/bloc-envoi.ts";
import { champEtiquete, saisie } from "../../commun/formulaires/champ.ts";
import { dire, effacerSurPlace } from "../../commun/formulaires/erreurs.ts";
import { hasard } from "../../commun/hasard.ts";
import { surBlanc } from "../../commun/images.ts";
import { ouvrirModale } from "../../commun/modale.ts";
import { quandVenus, veillerSurLesPieces } from "../../commun/pieces.ts";
import { montrerArrets } from "../../commun/tabulation.ts";
import { ecouter, envoyerUneFois } from "../../commun/une-fois.ts";
import { appeler, envoyerFichier, surEcriture, surPanne, surSessionRefusee } from "./api.ts";
import { entete, page, suivreDefilement } from "./cadre.ts";
import { carteEtablissement } from "./catalogue/carte.ts";
import { boutonFavori } from "./catalogue/coeur.ts";
import { demarrer } from "./demarrage.ts";
import { E } from "./etat.ts";
import { icone } from "./icones.ts";
import { annoncerManque } from "./manque.ts";
import { aller, brancherRouteur } from "./navigation/adresses.ts";
import "./publie.ts";
import { suivreClavier } from "./navigation/clavier.ts";
import { oublierNuitsPassees } from "./recherche/etat.ts";
import { remplirZone } from "./remplissage.ts";
import { avancerNuits } from "./reserver/formulaire.ts";
import { routeur, routeurBrut } from "./routeur.ts";
import { noterSejoursVus } from "./sejours-connus.ts";
import { verifierSession } from "./session/fin.ts";
import { connecte, deconnecter, exigerConnexion, renommer } from "./session/session.ts";
import {
  brancherVie,
  demarrerVie,
  quandMontre,
  vieApresAction,
  vieApresEcriture,
} from "./vie/rafraichissement.ts";
import { suivreReseau, vieApresPanne } from "./vie/reprises.ts";

window.QUORVEL_APP_CLIENT = {
  outils: {
    appeler: ecouter(appeler),
    el,
    bouton,
    vider,
    icone,
    entete,
    page,
    carteEtablissement,
    boutonFavori,
    montant,
    get serveur() {
      return racineServeur();
    },
    aller,
    exigerConnexion,
    dateCourte,
    hasard,
    connecte,
    envoyerFichier,
    surBlanc,
    ouvrirCarte,
    ouvrirModale,
    envoyerUneFois,
    remplir: remplirZone,
    dire,
    occuper,
    effacerSurPlace,
    menerAuChamp,
    saisie,
    champEtiquete,
    annoncerManque,
    quandMontre,
    rafraichir: vieApresAction,
    renommer,
    noterSejoursVus,
    voyageur: () => E.voyageur,
  },
  deconnecter,
};

brancherRouteur(routeur);
brancherVie(routeurBrut, () => routeur(true));
surEcriture(vieApresEcriture);
surPanne(vieApresPanne);
surSessionRefusee((parGeste) => void verifierSession(parGeste));
demarrerVie(connecte, () => {
  oublierNuitsPassees();
  avancerNuits();
});
suivreReseau();
suivreDefilement();
suivreClavier();
garderSecondAppui();
montrerArrets();

veillerSurLesPieces();
// The application can't start without its server's address. The document is already complete when deferred scripts run.
quandVenus(["QUORVEL_CLIENT_CONFIG"], (venue) => venue && demarrer());
