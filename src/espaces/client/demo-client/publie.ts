/** A field of the catalogue that holds a value of the traveller's: module key and field name. */
export interface SourceChamp {
  module: string;
  champ: string;
}

export interface ProfilClient {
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

/** What the personal space is computed from. */
export interface DonneesClient {
  dateReference: string;
  profil: ProfilClient;
  hotels: HotelClient[];
  favoris: string[];
  typesChambre: Record<string, object>;
  reservations: object[];
  fidelite: { noteUtilisation: string };
  reclamations: object[];
  preferences: object[];
}

declare global {
  interface Window {
    QUORVEL_CLIENT?: DonneesClient;
  }
}
