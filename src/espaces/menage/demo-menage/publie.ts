import type { EtatEquipements, Priorite, TypeAnomalie } from "../../../commun/espaces/entretien.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import type { DonneesGouvernante } from "../../gouvernante/publie.ts";
import type { STATUTS_OBJET } from "../tableau-menage/modele/vocabulaire.ts";
import type { ETATS_TACHE } from "./agent.ts";

export type EtatTache = (typeof ETATS_TACHE)[number];

/** When a record was made, by the phone's clock. */
export interface Horodatage {
  /** ISO calendar date. */
  date: string;
  /** "14:05". */
  heure: string;
  /** In milliseconds; records are sorted by it. */
  instant: number;
}

/** Task to clean a room. A room has at most one unfinished task. */
export interface TacheNettoyage {
  ref: string;
  chambre: string;
  /** "Étage 2". */
  zone: string;
  /** Why the room is to be cleaned. */
  motif: string | null;
  etat: EtatTache;
  /** Start time, such as "14:05". null: not started, or already under way at the start of the demonstration. */
  debut: string | null;
  fin: string | null;
  compteRendu: CompteRenduEntretien | null;
  anomalies?: Signalement[];
  /** Not in use yet. */
  checklist: null;
  /** The head housekeeper's request to clean the room again, when this task answers one. */
  remise?: RemiseTache;
}

interface RemiseTache {
  ref: string;
  motif: string;
  photos: PhotoJointe[];
  date: string;
  heure: string;
  par: string;
}

export interface CompteRenduEntretien extends Horodatage {
  ref: string;
  tache: string;
  chambre: string;
  par: string;
  observations: string;
  equipements: EtatEquipements;
  /** The task's state when the report was written. */
  etatTache: EtatTache;
  statut: string;
}

/** An anomaly reported in a room. This record never changes: the technician keeps another one for the repair. */
export interface Signalement extends Horodatage {
  ref: string;
  tache: string;
  chambre: string;
  type: TypeAnomalie;
  priorite: Priorite;
  description: string;
  par: string;
  /** Reference of the cleaning report that led to this anomaly report. null: none. */
  origine: string | null;
  statut: string;
}

export type StatutObjet = (typeof STATUTS_OBJET)[number];

export type LieuObjet = { libelle: string } & (
  | { type: "Chambre"; chambre: string; tache: string }
  | { type: "Espace commun"; espace: string }
  | { type: "Autre lieu"; precision: string }
);

export interface ObjetTrouve extends Horodatage {
  ref: string;
  lieu: LieuObjet;
  description: string;
  /** Where the object is kept. */
  conservation: string;
  photos: PhotoJointe[];
  par: string;
  statut: StatutObjet;
  /** One entry for each status taken, oldest first. */
  suivi: { statut: StatutObjet; date: string; heure: string; par: string }[];
}

export interface ArticleConsommable {
  ref: string;
  nom: string;
  /** Unit in the plural, such as "lots". */
  unite: string;
  stock: number;
  /** The stock is low at this quantity or below. */
  seuil: number;
  image?: string;
}

export type StatutDemande = "En attente" | "Annulée" | "Refusée" | "Réussie";

export interface LigneDemande {
  article: string;
  nom: string;
  quantite: number;
  unite: string;
  /** Stock when the request was made. Absent: the request is of an earlier day. */
  stockAuMoment?: number;
}

/**
 * A request for supplies. Its own `article`, `nom` and `quantite` repeat its first line, for code that reads a single
 * article.
 */
export interface DemandeConsommables extends Horodatage, LigneDemande {
  ref: string;
  lignes: LigneDemande[];
  par: string;
  statut: StatutDemande;
  suivi: { statut: StatutDemande; date: string; heure: string }[];
  /** Set on a request of an earlier day, which can't be changed. */
  anterieure?: true;
}

/** A request of an earlier day. Its date is counted from today, so that it always looks recent. */
interface DemandeAnterieure {
  ref: string;
  /** In days from today: -1 is yesterday. */
  jour: number;
  heure: string;
  statut: StatutDemande;
  lignes: { article: string; quantite: number }[];
}

/** A request to clean again, or a rating, which the head housekeeper sent on an earlier day. */
type RecuAnterieur = {
  ref: string;
  lieu: "chambre" | "espace";
  /** Room number, or reference of a common space. */
  cible: string;
  jour: number;
  heure: string;
} & ({ type: "demande"; motif: string } | { type: "note"; note: number; commentaire: string });

export type TypeEvenement =
  | "tache-debut"
  | "tache-fin"
  | "compte-rendu"
  | "signalement"
  | "objet"
  | "objet-statut"
  | "demande"
  | "demande-statut";

export interface EvenementMenage extends Readonly<Horodatage> {
  readonly ref: string;
  readonly type: TypeEvenement;
  /** Type of the event in words, such as "Fin de tâche". */
  readonly action: string;
  /** Subject of the event, such as "Chambre 207". */
  readonly cible: string | null;
  readonly chambre: string | null;
  readonly article: string | null;
  /** Reference of the record that was created or changed. */
  readonly element: string;
  readonly tache: string | null;
  readonly resultat: string;
  readonly par: string;
  readonly de?: string;
  readonly vers?: string;
  readonly compteRendu?: string;
}

/** The maid's day. An absent list is created with its first entry. */
export interface DonneesMenage {
  /** Name that signs what is done in this workspace. */
  agent: string;
  /** Name of the maid signed in, as in the head housekeeper's data. */
  fille?: string;
  etats: EtatTache[];
  /** States that a task may take next, by its current state. */
  transitions: Record<EtatTache, EtatTache[]>;
  taches: TacheNettoyage[];
  consommables?: ArticleConsommable[];
  /** Requests made since the application was opened. */
  demandes?: DemandeConsommables[];
  recusAnterieurs?: RecuAnterieur[];
  /** Entries already read, by their key: "demande:", "note:" or "signalement:", then a reference. */
  lus?: Record<string, true>;
  demandesAnterieures?: DemandeAnterieure[];
  objets?: ObjetTrouve[];
  historique?: EvenementMenage[];
}

declare global {
  interface Window {
    QUORVEL_MENAGE?: DonneesMenage;
    QUORVEL_GOUVERNANTE?: DonneesGouvernante;
  }
}
