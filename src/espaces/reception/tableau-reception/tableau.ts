import {
  PIECE_TAILLE,
  pieceValide,
  raisonSansArrivee,
  rechercherAccueil,
  TRANSMISSION_CAISSE,
  TYPES_PIECE,
  traiterArrivee,
} from "./arrivee.ts";
import {
  attribuerChambre,
  chambreAttribuee,
  chambresDisponibles,
  raisonSansAttribution,
} from "./attribution.ts";
import { deciderReservation, raisonSansDecision } from "./decision.ts";
import { calculer } from "./figures.ts";
import { trouverReservation } from "./references.ts";
import { ageDe, ajouterClient, controlerClient, registreClients } from "./registre.ts";
import { calculSejour } from "./sejour.ts";
import { verifierClients, verifierReservations } from "./verifier.ts";
import { DECISIONS, ETATS, MOTIF_REFUS_MIN } from "./vocabulaire.ts";

/** The reception's rules and screens. */
export const tableauReception = () => ({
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
  etats: ETATS,
  trouverReservation,
  deciderReservation,
  raisonSansDecision,
  verifierReservations,
  DECISIONS_RESERVATION: DECISIONS,
  MOTIF_REFUS_MIN,
});
