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
  /** Label of the button that chooses this period. */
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
  /** Status in the server's own words, when `statut` is "Autre". */
  autreStatut?: string;
  /** Whether a booking is still to come, when its `statut` is "Autre". */
  attendue?: boolean;
  nuits: number;
  hotelNom: string;
  /** Planned arrival and departure: "14/10/2026 14:00", or the day alone if the hours aren't known. */
  arriveeLe: string;
  departLe: string;
}

/** The traveller's data, with all that the figures need about each booking. */
export interface DonneesCalculees extends DonneesClient {
  reservations: ReservationCalculee[];
}

/** A group of bookings. `valeur`: how many there are, or how many nights they last. */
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
  /** Sort key: year and quarter. */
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
  /** null: `palier` is the last tier. `restant` is then null too. */
  suivant: PalierFidelite | null;
  restant: number | null;
  /** Percent of the way to the next tier. */
  progression: number;
}

/** All figures of "Mon espace". Days are ISO dates. An average or a rate is null when there is nothing to count. */
export interface SyntheseClient {
  periode: PeriodeClient;
  /** Day before the period begins. null: the period is the whole history. */
  debut: string | null;
  reference: string;

  // Figures of the chosen period.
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

  // Figures of the whole history, whatever the period.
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
