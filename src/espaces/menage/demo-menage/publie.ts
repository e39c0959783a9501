import type { EtatEquipements, Priorite, TypeAnomalie } from "../../../commun/espaces/entretien.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import type { DonneesGouvernante } from "../../gouvernante/publie.ts";
import type { STATUTS_OBJET } from "../tableau-menage/modele/vocabulaire.ts";
import type { ETATS_TACHE } from "./agent.ts";

export type EtatTache = (typeof ETATS_TACHE)[number];

/** When and by whom a record was made, on the phone's clock. */
export interface Horodatage {
  /** ISO calendar date. */
  date: string;
  /** "14:05". */
  heure: string;
  /** In milliseconds: the order of the records. */
  instant: number;
}

/** The cleaning of a room. A room has at most one that isn't finished. */
export interface TacheNettoyage {
  ref: string;
  chambre: string;
  /** "Étage 2". */
  zone: string;
  /** Why the room is to be cleaned. */
  motif: string | null;
  etat: EtatTache;
  /** "14:05"; the tasks that the day starts with have none, even under way. */
  debut: string | null;
  fin: string | null;
  compteRendu: CompteRenduEntretien | null;
  anomalies?: Signalement[];
  /** Not in use yet. */
  checklist: null;
  /** The governess's return that this task answers. */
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

/** An anomaly reported in a room. Never changes: what is done about it is the technician's. */
export interface Signalement extends Horodatage {
  ref: string;
  tache: string;
  chambre: string;
  type: TypeAnomalie;
  priorite: Priorite;
  description: string;
  par: string;
  /** The cleaning report it was written from. */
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
  /** Where it is kept. */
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
  /** As it follows a quantity: "lots". */
  unite: string;
  stock: number;
  /** At or below it the stock is low. */
  seuil: number;
  image?: string;
}

export type StatutDemande = "En attente" | "Annulée" | "Refusée" | "Réussie";

export interface LigneDemande {
  article: string;
  nom: string;
  quantite: number;
  unite: string;
  /** Unknown for a request of an earlier day. */
  stockAuMoment?: number;
}

/** A request for supplies. Its own article members are its first line's, for those who read a single article. */
export interface DemandeConsommables extends Horodatage, LigneDemande {
  ref: string;
  lignes: LigneDemande[];
  par: string;
  statut: StatutDemande;
  suivi: { statut: StatutDemande; date: string; heure: string }[];
  /** Of an earlier day: read only. */
  anterieure?: true;
}

/** A request of an earlier day, dated from today so that it stays recent. */
interface DemandeAnterieure {
  ref: string;
  /** In days from today: -1 is yesterday. */
  jour: number;
  heure: string;
  statut: StatutDemande;
  lignes: { article: string; quantite: number }[];
}

/** What the governess sent on an earlier day: a return to cleaning or a rating. */
type RecuAnterieur = {
  ref: string;
  lieu: "chambre" | "espace";
  /** Room number, or reference of a space. */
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
  /** The type in words. */
  readonly action: string;
  /** What it is about, as shown. */
  readonly cible: string | null;
  readonly chambre: string | null;
  readonly article: string | null;
  /** The record acted on. */
  readonly element: string;
  readonly tache: string | null;
  readonly resultat: string;
  readonly par: string;
  readonly de?: string;
  readonly vers?: string;
  readonly compteRendu?: string;
}

/** The agent's day. What is optional is made by whoever first writes it. */
export interface DonneesMenage {
  /** Signs what is done in this space. */
  agent: string;
  /** The maid signed in, as the governess lists her. */
  fille?: string;
  etats: EtatTache[];
  /** Where each state may go. */
  transitions: Record<EtatTache, EtatTache[]>;
  taches: TacheNettoyage[];
  consommables?: ArticleConsommable[];
  /** The requests made since the page was opened. */
  demandes?: DemandeConsommables[];
  recusAnterieurs?: RecuAnterieur[];
  /** What was opened: "demande:", "note:" or "signalement:" and a reference. */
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
