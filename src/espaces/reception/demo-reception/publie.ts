import type { EtatChambre } from "../../../commun/espaces/chambres.ts";
import type { StatutReservation } from "../../../commun/espaces/reservations.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";

export interface Chambre {
  /** The floor's digit, then the rank on that floor: "214". */
  numero: string;
  etage: number;
  type: string;
  etat: EtatChambre;
}

/** Days are counted from today: 0 is today, -1 yesterday. */
export interface Sejour {
  ref: string;
  client: string;
  /** Room number. */
  chambre: string;
  categorie: "Séjour" | "Nuitée";
  arrivee: number;
  /** Day of departure. The night that follows isn't part of the stay. */
  depart: number;
  /** The guest should have left by now, and still has the room. */
  aLiberer?: true;
  /** Reference of the booking that the stay comes from. */
  reservation?: string;
}

export type CotePiece = "recto" | "verso";

/** A photo of one side of an identity document. */
export interface PhotoPiece extends PhotoJointe {
  cote: CotePiece;
}

export interface PieceDeclaree {
  type: string;
  numero: string;
}

export interface PieceIdentite extends PieceDeclaree {
  /** ISO calendar date. */
  expiration: string;
  /** Address of the image: a specimen, or the photo taken. null: no image. */
  recto: string | null;
  verso: string | null;
}

export type Sexe = "M" | "F";

export interface FicheClient {
  ref: string;
  nom: string;
  prenoms: string;
  piece: PieceIdentite;
  naissance: string;
  lieuNaissance: string;
  nationalite: string;
  sexe: Sexe;
  fonction: string;
  telephone: string;
  email?: string;
  /** Stays so far. */
  visites: number;
  statut: "Fidèle" | "Régulier" | "Nouveau";
  /** Who added this client record, and when. Absent: it was there when the application was opened. */
  ajout?: { par: string; role: string; date: string };
}

/** Who made a change, and when, by the phone's clock. */
export interface Signature {
  par: string;
  role: string;
  /** "YYYY-MM-DD" */
  date: string;
  /** "HH:MM" */
  heure: string;
}

export interface DecisionReservation extends Signature {
  decision: "Confirmée par le gérant" | "Refusée par le gérant";
  /** Reason of a refusal. null: the booking was confirmed. */
  motif: string | null;
}

export interface VerificationIdentite extends Signature {
  resultat: "Identité confirmée" | "Identité non confirmée";
  /** Reason of the cancellation. null: the identity was confirmed. */
  motif: string | null;
  pieces: PhotoPiece[];
}

interface AttributionChambre extends Signature {
  chambre: string;
}

export interface EvenementReservation extends Signature {
  action: string;
  /** Status before and after. */
  de: StatutReservation;
  vers: StatutReservation;
  motif?: string | null;
}

/** The person who booked. */
export interface Titulaire {
  nom: string;
  telephone: string;
  email: string;
  compte: string;
  /** First stay: both sides of the identity document are photographed on arrival. */
  nouveau: boolean;
  /** ISO calendar date, null for a new client. */
  clientDepuis: string | null;
  piece: PieceDeclaree;
}

/** A booking of the hotel. Once written, `decision` and `verification` never change. */
export interface Reservation {
  ref: string;
  client: string;
  type: string;
  /** In days from today, like `creeLe` and `annuleLe`. */
  arrivee: number;
  nuits: number;
  statut: StatutReservation;
  creeLe: number;
  annuleLe?: number;
  /** Number of persons. Only a booking made in "Mon espace" has it. */
  personnes?: number | null;
  /** Discount given by "Mon espace" when booking, in francs. */
  remise?: number;
  /**
   * Amount already paid when the booking was received. null: all of it. Absent: the statuses tell whether all or
   * nothing was paid.
   */
  paye?: number | null;
  titulaire: Titulaire;
  origine: string;
  /** Taken by the manager. */
  decision?: DecisionReservation;
  /** Identity check, made when the guest arrives. */
  verification?: VerificationIdentite;
  transmission?: { destinataire: "Caisse"; etat: string } | null;
  attribution?: AttributionChambre;
  /** Oldest first. */
  historique?: EvenementReservation[];
}

/** Rooms, stays, clients and bookings of the hotel, shared by all staff workspaces. */
export interface PlanHotel {
  /** Number of days in the history, today included. */
  joursHistorique?: number;
  /** By floor, then number. */
  chambres: Chambre[];
  sejours: Sejour[];
  clients: FicheClient[];
  reservations: Reservation[];
}

declare global {
  interface Window {
    QUORVEL_RECEPTION?: PlanHotel;
  }
}
