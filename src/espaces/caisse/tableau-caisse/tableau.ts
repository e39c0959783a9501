import { construire } from "./ecrans/accueil/accueil.ts";
import { indicateurs } from "./ecrans/accueil/indicateurs.ts";
import { construireSession } from "./ecrans/accueil/session.ts";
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
import {
  analyseFinanciere,
  journeesFinance,
  operationsRecentes,
  recapMensuel,
  statsDecaissement,
} from "./modele/finance.ts";
import { controlerOuverture, ouvrirSession } from "./modele/ouverture.ts";
import { agreger, reconnu } from "./modele/paiements.ts";
import { caisseDe, encaissement, libMoyenOperation, sessionsDe } from "./modele/registre.ts";
import { calculer } from "./modele/situation.ts";
import { verifier, verifierPaiement } from "./modele/verifier.ts";
import { FONDS_MAX, NON_DISPONIBLE, PERIODES, pageDe, pages, TAILLE_PAGE } from "./modele/vocabulaire.ts";

/** The cash desk's rules and screens. */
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
  libMoyenOperation,
  verifierPaiement,
  pages,
  page: pageDe,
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
