import type { CleModule } from "../../../commun/espaces/cles.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import type { MOTIFS_RECLAMATION } from "../tableau-client/vocabulaire.ts";

/** A field of the catalogue that holds a value of the traveller's: module key and field name. */
export interface SourceChamp {
  module: CleModule;
  champ: string;
}

interface ProfilClient {
  identifiant: string;
  /** ISO calendar date. */
  inscription: string;
  /** As shown to the traveller. */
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
  /** Names of its room types. */
  chambres: string[];
  type?: string;
  /** Address of its logo. */
  image?: string | null;
  /** The shipped picture that stands in for it. */
  illustration?: string;
  disponible?: boolean;
}

export interface PhotoChambre {
  src: string;
  legende: string;
}

/** A room type; its price is read from the manager's tariffs. */
export interface FicheTypeChambre {
  description: string;
  /** Persons. */
  capacite: number;
  /** With its unit: "18 m²". */
  superficie: string;
  lit: string;
  equipements: string[];
  image: string;
  photos: PhotoChambre[];
}

/** The last three are only an account's: all is paid, nobody came, or the server says more than this list. */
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
  /** The room occupied, once the stay has begun. */
  numeroChambre?: string;
  /** Paid in all, on every finished stay and there only. */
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
  /** Chosen when booking online. */
  moyenPaiement?: string;
  montantPrevu?: string;
}

export interface PalierFidelite {
  nom: string;
  /** Points from which it is reached. */
  seuil: number;
  /** Percent off the amount of a reservation. */
  reduction: number;
}

export interface FideliteClient {
  /** Francs of a finished stay that earn one point. */
  pointsParFcfa: number;
  /** In rising order, the first from 0. */
  paliers: PalierFidelite[];
  pointsUtilises: number;
  noteUtilisation: string;
}

export interface Reclamation {
  ref: string;
  /** "DD/MM/YYYY HH:MM" */
  date: string;
  client: string;
  /** Reference of the reservation concerned. */
  sejour: string;
  /** Name of its hotel. */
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
 * What the personal space is computed from: a fictitious traveller, until the traveller's application puts the
 * signed-in account in place.
 */
export interface DonneesClient {
  /** The day the figures are computed at. */
  dateReference: string;
  profil: ProfilClient;
  hotels: HotelClient[];
  /** Identifiers of hotels, in display order. */
  favoris: string[];
  /** Whether there are any isn't known yet. */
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
