import { ouvrirClient } from "./ecrans/clients/fiche.ts";
import { formulaireClient } from "./ecrans/clients/formulaire.ts";
import { construireClients } from "./ecrans/clients/registre.ts";
import { relierChoixChambre } from "./ecrans/nouvelle/chambre.ts";
import { selecteurClient } from "./ecrans/nouvelle/client.ts";
import { syntheseReservation } from "./ecrans/nouvelle/synthese.ts";
import { panneauOccupation } from "./ecrans/occupation.ts";
import { zonePieces } from "./ecrans/pieces.ts";
import { construirePlan } from "./ecrans/plan.ts";
import { lireQrCode, referenceDepuisQr, zoneQr } from "./ecrans/qr.ts";
import { blocDef, blocs } from "./ecrans/suivi/blocs.ts";
import { construire } from "./ecrans/tableau.ts";
import {
  PIECE_TAILLE,
  pieceValide,
  raisonSansArrivee,
  TRANSMISSION_CAISSE,
  TYPES_PIECE,
  traiterArrivee,
} from "./modele/arrivee.ts";
import {
  attribuerChambre,
  chambreAttribuee,
  chambresDisponibles,
  raisonSansAttribution,
} from "./modele/attribution.ts";
import { deciderReservation, raisonSansDecision } from "./modele/decision.ts";
import { calculer } from "./modele/figures.ts";
import { montantsReservation, resumerReservation } from "./modele/montants.ts";
import { trouverReservation } from "./modele/references.ts";
import { ageDe, ajouterClient, controlerClient, registreClients } from "./modele/registre.ts";
import { calculSejour } from "./modele/sejour.ts";
import { verifierClients, verifierReservations } from "./modele/verifier.ts";
import { DECISIONS, ETATS, MOTIF_REFUS_MIN } from "./modele/vocabulaire.ts";

/** Functions and lists that the reception publishes. Don't remove the unused ones: other scripts may need them. */
export const tableauReception = () => ({
  construireClients,
  panneauOccupation,
  selecteurClient,
  relierChoixChambre,
  attribuerChambre,
  chambreAttribuee,
  raisonSansAttribution,
  syntheseReservation,
  calculSejour,
  chambresDisponibles,
  ouvrirClient,
  verifierClients,
  registreClients,
  controlerClient,
  ajouterClient,
  formulaireClient,
  ageDe,
  referenceDepuisQr,
  rechercherAccueil: trouverReservation,
  raisonSansArrivee,
  traiterArrivee,
  pieceValide,
  zoneQr,
  TYPES_PIECE,
  PIECE_TAILLE,
  TRANSMISSION_CAISSE,
  zonePieces,
  lireQrCode,
  calculer,
  construire,
  plan: construirePlan,
  etats: ETATS,
  blocs,
  bloc: blocDef,
  trouverReservation,
  deciderReservation,
  raisonSansDecision,
  montantsReservation,
  resumerReservation,
  verifierReservations,
  DECISIONS_RESERVATION: DECISIONS,
  MOTIF_REFUS_MIN,
});
