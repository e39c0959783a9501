import type { EtatWidget } from "../../../commun/espaces/composants.ts";
import type { NomIcone } from "../../../commun/icones-metier.ts";
import type {
  DonneesClient,
  PalierFidelite,
  ReservationClient,
  StatutReservation,
} from "../demo-client/publie.ts";
import type { tableauClient } from "./tableau.ts";

export interface PeriodeClient {
  id: "6" | "12" | "tout";
  libelle: string;
  /** On its button. */
  court: string;
  /** 0 for the whole history. */
  mois: number;
}

/** A tab of "Mes réservations". */
export interface GroupeReservations {
  id: string;
  libelle: string;
  statuts: readonly StatutReservation[];
}

export interface ReservationCalculee extends ReservationClient {
  /** What the server calls a status that is "Autre" here. */
  autreStatut?: string;
  /** Such a one is still to come: the server has it among those. */
  attendue?: boolean;
  nuits: number;
  hotelNom: string;
  /** Planned, "DD/MM/YYYY HH:MM"; without the hours that an establishment doesn't publish. */
  arriveeLe: string;
  departLe: string;
}

/** The traveller's data once their stays can be counted. */
export interface DonneesCalculees extends DonneesClient {
  reservations: ReservationCalculee[];
}

/** A group of records and their number, or the sum of a measure over them. */
export interface Comptage<Libelle extends string = string> {
  libelle: Libelle;
  valeur: number;
}

export interface MoisReservations {
  /** "YYYY-MM" */
  mois: string;
  nombre: number;
}

export interface Trimestre {
  /** "T4 2025" */
  cle: string;
  /** Sorts the quarters. */
  ordre: number;
  montant: number;
}

export interface EvenementClient {
  /** ISO calendar date. */
  date: string;
  texte: string;
  meta: string;
  etat: EtatWidget;
  icone: NomIcone;
}

export interface SituationFidelite {
  acquis: number;
  utilises: number;
  solde: number;
  palier: PalierFidelite;
  /** Null at the last tier, like `restant`. */
  suivant: PalierFidelite | null;
  restant: number | null;
  /** Percent of the way to the next tier. */
  progression: number;
}

/** What the personal space shows. Days are ISO calendar dates; a mean over nothing is null. */
export interface SyntheseClient {
  periode: PeriodeClient;
  /** The period begins after this day; null for the whole history. */
  debut: string | null;
  reference: string;

  // Over the period.
  reservations: number;
  terminees: number;
  annulees: number;
  tauxAnnulation: number | null;
  nuits: number;
  dureeMoyenne: number | null;
  hotelsFrequentes: number;
  depenses: number;
  moyenneSejour: number | null;
  parMois: MoisReservations[];
  parStatut: Comptage<StatutReservation>[];
  trimestres: Trimestre[];
  nuitsParChambre: Comptage[];
  sejoursParHotel: Comptage[];
  /** Latest arrival first. */
  historique: ReservationCalculee[];

  // Over the whole history, whatever the period.
  /** Earliest arrival first. */
  aVenir: ReservationCalculee[];
  /** Latest departure first. */
  termineesTout: ReservationCalculee[];
  totalReservations: number;
  toutes: ReservationCalculee[];
  derniereVisite: string | null;
  dernierHotel: string | null;
  derniereReservation?: string;
  fidelite: SituationFidelite;
  /** The last five, newest first. */
  evenements: EvenementClient[];
  hotelPrefere: string | null;
}

/** A hotel of the traveller's finished stays. */
export interface HotelFrequente {
  nom: string;
  commune: string;
  occupations: number;
  /** Whole francs. */
  montant: number;
  /** Latest departure, an ISO calendar date. */
  dernier: string;
}

declare global {
  interface Window {
    QUORVEL_TABLEAU_CLIENT?: ReturnType<typeof tableauClient>;
  }
}
