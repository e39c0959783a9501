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
  /** No longer a night of the stay. */
  depart: number;
  /** The departure day has come and the guest still holds the room. */
  aLiberer?: true;
  /** The reservation that the stay was opened for. */
  reservation?: string;
}

export type CotePiece = "recto" | "verso";

/** A photo of one side of an identity piece. */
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
  /** Address of a specimen, or the photo taken; null without one. */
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
  /** Only on a file added since the page was opened. */
  ajout?: { par: string; role: string; date: string };
}

/** Who did it and when, on the phone's clock. */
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
  /** Of a refusal. */
  motif: string | null;
}

export interface VerificationIdentite extends Signature {
  resultat: "Identité confirmée" | "Identité non confirmée";
  /** Of the cancellation. */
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
  /** First stay: both sides of the identity piece are photographed at the arrival. */
  nouveau: boolean;
  /** ISO calendar date, null for a new client. */
  clientDepuis: string | null;
  piece: PieceDeclaree;
}

/** A reservation of the hotel. Each of its records is written once. */
export interface Reservation {
  ref: string;
  client: string;
  type: string;
  /** In days from today, as `creeLe` and `annuleLe`. */
  arrivee: number;
  nuits: number;
  statut: StatutReservation;
  creeLe: number;
  annuleLe?: number;
  /** Known for a booking made in the client's space. */
  personnes?: number | null;
  /** Promised off its price when it was booked there. */
  remise?: number;
  /** What had come in of it then, null for all that it costs; absent, its statuses tell whether it was paid. */
  paye?: number | null;
  titulaire: Titulaire;
  origine: string;
  /** The manager's. */
  decision?: DecisionReservation;
  /** Made at the arrival. */
  verification?: VerificationIdentite;
  transmission?: { destinataire: "Caisse"; etat: string } | null;
  attribution?: AttributionChambre;
  /** Oldest first. */
  historique?: EvenementReservation[];
}

/** The rooms, stays and reservations that every workspace of the staff reads. */
export interface PlanHotel {
  /** Days of the computed history, today included. */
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
