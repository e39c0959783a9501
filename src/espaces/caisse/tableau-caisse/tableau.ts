import { NON_DISPONIBLE } from "../../../commun/textes.ts";
import { construire } from "./ecrans/accueil/accueil.ts";
import { indicateurs } from "./ecrans/accueil/indicateurs.ts";
import { construireSession } from "./ecrans/accueil/session.ts";
import { construirePage } from "./ecrans/page.ts";
import {
  decaissements,
  dureeTravail,
  entreesFonds,
  listeCaisses,
  recettesCaissier,
  recettesJournalieres,
} from "./modele/caisses.ts";
import { chiffreAffaires } from "./modele/chiffre.ts";
import { conditionsCloture, deciderCloture, etatCloture, soumettreCloture } from "./modele/cloture.ts";
import { controlerComptage, enregistrerComptage, theoriques } from "./modele/comptage.ts";
import { filtrer, totaux } from "./modele/filtres.ts";
import {
  analyseFinanciere,
  journeesFinance,
  operationsRecentes,
  recapMensuel,
  statsDecaissement,
} from "./modele/finance.ts";
import { filtrerHistorique, historique } from "./modele/historique.ts";
import { controlerOuverture, ouvrirSession } from "./modele/ouverture.ts";
import { agreger, reconnu } from "./modele/paiements.ts";
import { rapports } from "./modele/rapports.ts";
import { caisseDe, encaissement, libMoyenOperation, sessionsDe } from "./modele/registre.ts";
import { calculer } from "./modele/situation.ts";
import { verifier, verifierPaiement } from "./modele/verifier.ts";
import { FONDS_MAX, PERIODES, pageDe, pages, TAILLE_PAGE } from "./modele/vocabulaire.ts";

/** Published functions of the cash desk. Keep those without a caller here: other scripts may use them. */
export const tableauCaisse = () => ({
  calculer,
  verifier,
  indicateurs,
  construire,
  construireSession,
  controlerOuverture,
  ouvrirSession,
  sessions: sessionsDe,
  FONDS_MAX,
  filtrer,
  totaux,
  encaissement,
  agreger,
  reconnu,
  theoriques,
  controlerComptage,
  enregistrerComptage,
  conditionsCloture,
  soumettreCloture,
  deciderCloture,
  etatCloture,
  historique,
  filtrerHistorique,
  rapports,
  libMoyenOperation,
  verifierPaiement,
  pages,
  page: pageDe,
  construirePage,
  NON_DISPONIBLE,
  chiffreAffaires,
  recettesJournalieres,
  decaissements,
  entreesFonds,
  journeesFinance,
  operationsRecentes,
  recapMensuel,
  analyseFinanciere,
  statsDecaissement,
  listeCaisses,
  recettesCaissier,
  dureeTravail,
  caisseDe,
  PERIODES,
  TAILLE_PAGE,
});
