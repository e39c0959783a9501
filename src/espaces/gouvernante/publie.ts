import type { PhotoJointe } from "../../commun/photos.ts";
import type { MODES } from "./modele/programme.ts";

export interface FilleDeChambre {
  ref: string;
  nom: string;
  prenoms: string;
  telephone: string;
  /** Her shift: "Matin" or "Après-midi". */
  service: string;
  horaire: string;
  statut: string;
}

/** A common or outdoor space of the hotel. */
export interface EspaceEnvironnement {
  ref: string;
  nom: string;
  /** Full names of the maids in charge. */
  filles: string[];
  /** Absent: clean. */
  etat?: "Propre" | "À nettoyer";
}

/** When a room or a space began to wait for its cleaning, and when the cleaning began. In milliseconds. */
interface SuiviMinuteur {
  entretienDepuis: number;
  nettoyageDepuis?: number;
}

interface Ecriture {
  ref: string;
  filles: string[];
  /** ISO calendar date. */
  date: string;
  /** "14:05:09". */
  heure: string;
  par: string;
}

export interface AttributionZones extends Ecriture {
  type: "chambres" | "environnement";
  /** Room numbers or references of spaces. */
  elements: string[];
}

export type TypeCible = "chambre" | "espace";

/** Names a room or a space. */
export interface Cible {
  type: TypeCible;
  /** The room's number, or the space's reference. */
  cible: string;
}

/** A room or a space sent back to cleaning. */
export interface RemiseEntretien extends Ecriture, Cible {
  motif: string;
  photos: PhotoJointe[];
  /** Reference of the task that the maid has received. Absent: none. */
  tache?: string;
  /** Set on records from before today. */
  anterieure?: true;
}

export interface EvaluationPrestation extends Ecriture, Cible {
  /** 1 to 5. */
  note: number;
  commentaire: string;
  anterieure?: true;
}

export type ModeProgramme = keyof typeof MODES;

export interface JourProgramme {
  /** In days from today. */
  decalage: number;
  /** The maids on duty. */
  filles: string[];
}

export interface ProgrammeNettoyage {
  debut: number;
  fin: number;
  mode: ModeProgramme;
  /** Seed that draws the same random programme again. null: the programme isn't random. */
  graine: number | null;
  jours: JourProgramme[];
  par: string;
}

export interface DonneesGouvernante {
  fillesDeChambre: FilleDeChambre[];
  /** The maids in charge of each room number. */
  chambres: Record<string, string[]>;
  environnement: EspaceEnvironnement[];
  attributions: AttributionZones[];
  remises: RemiseEntretien[];
  evaluations: EvaluationPrestation[];
  /** Timers, by room number or reference of a space. */
  suivi: Record<string, SuiviMinuteur>;
  programme: ProgrammeNettoyage | null;
}
