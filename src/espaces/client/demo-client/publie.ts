import type { CleModule } from "../../../commun/espaces/cles.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import type { MOTIFS_RECLAMATION } from "../tableau-client/vocabulaire.ts";

/** Field of the catalogue that holds the traveller's name or telephone number. */
export interface SourceChamp {
  module: CleModule;
  champ: string;
}

interface ProfilClient {
  identifiant: string;
  /** ISO calendar date. */
  inscription: string;
  /** State of the account, in the words shown to the traveller: "Actif". */
  statutCompte: string;
  sourceNom: SourceChamp;
  sourceTelephone: SourceChamp;
}

export interface HotelClient {
  id: string;
  nom: string;
  ville: string | null;
  commune: string | null;
  /** "HH:MM", or null when the establishment doesn't publish it. */
  heureArrivee: string | null;
  heureDepart: string | null;
  /** Names of the hotel's room types. */
  chambres: string[];
  type?: string;
  /** Address of the hotel's logo. */
  image?: string | null;
  /** Picture shown when there is no logo. */
  illustration?: string;
  disponible?: boolean;
}

export interface PhotoChambre {
  src: string;
  legende: string;
}

/** A room type. Its price isn't here: it comes from the manager's rates. */
export interface FicheTypeChambre {
  description: string;
  /** Number of persons. */
  capacite: number;
  /** With its unit: "18 m²". */
  superficie: string;
  lit: string;
  equipements: string[];
  image: string;
  photos: PhotoChambre[];
}

/**
 * The last three statuses exist only in real accounts. "En attente de l’hôtel": a request with nothing left to pay.
 * "Date passée": the guest never came. "Autre": a status that this list lacks.
 */
export type StatutReservation =
  | "En attente de paiement"
  | "Confirmée"
  | "Séjour en cours"
  | "Séjour terminé"
  | "Annulée"
  | "En attente de l’hôtel"
  | "Date passée"
  | "Autre";

/** Days are ISO calendar dates, amounts whole francs. */
export interface ReservationClient {
  ref: string;
  /** Identifier of one of the traveller's hotels. */
  hotel: string;
  /** Room type. */
  chambre: string;
  arrivee: string;
  depart: string;
  statut: StatutReservation;
  reserveLe: string;
  annuleLe?: string;
  /** Number of the guest's room, once the stay has begun. */
  numeroChambre?: string;
  /** Total paid. Only finished stays have this field, and all of them do. */
  montant?: number;
  personnes?: number;
  remise?: number;
  paye?: number;
  /** Login of the manager who confirmed, then of the cashier who took the payment. */
  confirmePar?: string | null;
  validePar?: string | null;
  /** "YYYY-MM-DD HH:MM" */
  entreeEffective?: string | null;
  sortieEffective?: string | null;
  /** Means of payment chosen when booking online, and the amount to pay, as it is shown: "80 000 FCFA". */
  moyenPaiement?: string;
  montantPrevu?: string;
}

export interface PalierFidelite {
  nom: string;
  /** Points needed to reach this tier. */
  seuil: number;
  /** Percent off the amount of a booking. */
  reduction: number;
}

export interface FideliteClient {
  /** Francs that earn one point, counted on finished stays. */
  pointsParFcfa: number;
  /** Tiers by rising `seuil`. The first one starts at 0. */
  paliers: PalierFidelite[];
  pointsUtilises: number;
  noteUtilisation: string;
}

export interface Reclamation {
  ref: string;
  /** "DD/MM/YYYY HH:MM" */
  date: string;
  client: string;
  /** Reference of the booking concerned. */
  sejour: string;
  /** Name of the hotel concerned. */
  hotel: string;
  motif: (typeof MOTIFS_RECLAMATION)[number];
  description: string;
  photo: PhotoJointe | null;
  statut: "Nouvelle";
}

interface PreferenceClient {
  libelle: string;
  valeur: string;
}

/**
 * Data from which "Mon espace" is drawn. In the demonstration, they describe a fictitious traveller; in the traveller's
 * application, the signed-in account.
 */
export interface DonneesClient {
  /** Day that the figures take as today. */
  dateReference: string;
  profil: ProfilClient;
  hotels: HotelClient[];
  /** Identifiers of hotels, in display order. */
  favoris: string[];
  /** true: the server hasn't sent the favourites yet. */
  favorisAttendus?: boolean;
  /** By name of the room type. */
  typesChambre: Record<string, FicheTypeChambre>;
  reservations: ReservationClient[];
  fidelite: FideliteClient;
  /** Oldest first. */
  reclamations: Reclamation[];
  preferences: PreferenceClient[];
}

declare global {
  interface Window {
    QUORVEL_CLIENT?: DonneesClient;
  }
}
