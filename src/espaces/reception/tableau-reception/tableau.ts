import { blocDef, blocs } from "./ecrans/blocs.ts";
import { panneauOccupation } from "./ecrans/occupation.ts";
import { construirePlan } from "./ecrans/plan.ts";
import { construire } from "./ecrans/tableau.ts";
import {
  PIECE_TAILLE,
  pieceValide,
  raisonSansArrivee,
  rechercherAccueil,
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
import { trouverReservation } from "./modele/references.ts";
import { ageDe, ajouterClient, controlerClient, registreClients } from "./modele/registre.ts";
import { calculSejour } from "./modele/sejour.ts";
import { verifierClients, verifierReservations } from "./modele/verifier.ts";
import { DECISIONS, ETATS, MOTIF_REFUS_MIN } from "./modele/vocabulaire.ts";

/** The reception's rules and screens. */
export const tableauReception = () => ({
  panneauOccupation,
  attribuerChambre,
  chambreAttribuee,
  raisonSansAttribution,
  calculSejour,
  chambresDisponibles,
  verifierClients,
  registreClients,
  controlerClient,
  ajouterClient,
  ageDe,
  rechercherAccueil,
  raisonSansArrivee,
  traiterArrivee,
  pieceValide,
  TYPES_PIECE,
  PIECE_TAILLE,
  TRANSMISSION_CAISSE,
  calculer,
  construire,
  plan: construirePlan,
  etats: ETATS,
  blocs,
  bloc: blocDef,
  trouverReservation,
  deciderReservation,
  raisonSansDecision,
  verifierReservations,
  DECISIONS_RESERVATION: DECISIONS,
  MOTIF_REFUS_MIN,
});
