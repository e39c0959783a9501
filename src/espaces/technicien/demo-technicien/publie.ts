import type { EtatChambre } from "../../../commun/espaces/chambres.ts";
import type { Priorite, TypeAnomalie } from "../../../commun/espaces/entretien.ts";
import type { PhotoJointe } from "../../../commun/photos.ts";
import type { RESULTATS_TEST } from "../tableau-technicien/modele/champs-rapport.ts";
import type { MODES, TYPES_LIGNE } from "../tableau-technicien/modele/devis.ts";
import type { ROLES } from "../tableau-technicien/modele/registre.ts";
import type { ETATS_EQUIPEMENT } from "./equipements.ts";
import type { STATUTS } from "./transitions.ts";

export type Statut = (typeof STATUTS)[number];

export type RoleDepannage = (typeof ROLES)[number];

/** The day ("YYYY-MM-DD") and the minute ("14:05") of a record, on the phone's clock. */
export interface Moment {
  date: string;
  heure: string;
}

export interface Horodatage extends Moment {
  /** Name of the person who acted at this moment. */
  par: string;
}

/** Subject of a photo: the fault, a quote, the end of the works. */
export type EtapePhoto = "panne" | "devis" | "fin";

export interface PhotoDepannage extends PhotoJointe {
  ref: string;
  etape: EtapePhoto;
}

export type Origine =
  | "Constat du technicien"
  | "Demande de la réception"
  | "Demande du gérant"
  | "Demande de l’administrateur"
  | "Signalement de l’agent d’entretien";

export interface DemandeDepannage extends Horodatage {
  /** When the request was recorded, in milliseconds. Absent: before the application was opened. */
  instant?: number;
  /** Person who asked for the repair; `par` recorded it. */
  demandeur: string | null;
  source: Origine;
  role: RoleDepannage;
  identifiant: string;
  photos: PhotoDepannage[];
  /** Last change made by the request's author, before the confirmation. `nombre` counts the changes. */
  modification?: Horodatage & { nombre: number };
}

interface Decision<Choix extends string> extends Horodatage {
  decision: Choix;
  /** Reason of a refusal. null: no refusal. */
  motif: string | null;
}

export interface DecisionDemande<Choix extends string = string> extends Decision<Choix> {
  /** Set when the decision was automatic, because the manager or the administrator made the request. */
  auto?: true;
}

export type ModeDevis = (typeof MODES)[number];
export type TypeLigne = (typeof TYPES_LIGNE)[number];

export interface LigneDevis {
  type: TypeLigne;
  designation: string;
  quantite: number;
  /** In whole francs. */
  prixUnitaire: number;
}

export interface DecisionDevis extends Decision<"Approuvé" | "Refusé"> {
  role: "administrateur" | "gerant";
}

/** A version of a quote. Its lines and photos never change once submitted: a correction is a new version. */
export interface VersionDevis {
  ref: string;
  version: number;
  mode: ModeDevis;
  lignes: readonly LigneDevis[];
  photos: readonly PhotoDepannage[];
  creee: Horodatage;
  modifie?: Horodatage;
  soumis: Horodatage | null;
  /** The administrator's decision, then the manager's. */
  decisions: DecisionDevis[];
}

export interface DeclarationFin extends Horodatage {
  resume: string;
  photos: PhotoDepannage[];
}

export type DecisionFin = Decision<"Confirmée" | "Refusée">;

/** A change of status made since the application was opened. */
interface EtapeSuivi extends Horodatage {
  de: Statut;
  vers: Statut;
  /** Key of `ACTIONS`. */
  action: string;
  instant: number;
  evenement: string;
  motif?: string;
}

type ResultatTest = (typeof RESULTATS_TEST)[number];

export interface RapportDepannage {
  ref: string;
  intervention: string;
  chambre: string | null;
  diagnostic: string;
  cause: string | null;
  travaux: string;
  /** Parts used, as declared: the stock doesn't change. */
  pieces: { designation: string; quantite: number }[];
  observations: string | null;
  test: ResultatTest | null;
  /** When the report was first saved. null: not known. */
  date: string | null;
  heure: string | null;
  par: string;
  modifie: Moment | null;
}

/** A repair, from the request to its closing. */
export interface Intervention {
  ref: string;
  /** Place of the repair: a room number in `chambre`, or another place in `endroit`. A draft may have neither. */
  chambre: string | null;
  endroit: string | null;
  type: TypeAnomalie | null;
  priorite: Priorite | null;
  description: string;
  statut: Statut;
  origine: Origine;
  /** Name of the technician. null: the administrator hasn't validated the request. */
  technicien: string | null;
  /** Reference of the fault reported by a maid that this repair answers. */
  signalement: string | null;
  /** Whether the room was put out of service for this repair. Stays true when the room is back in service. */
  horsService: boolean;
  equipement: string | null;
  demande: DemandeDepannage;
  /** `confirmation` is the manager's decision; `validation` comes next and is the administrator's. */
  confirmation: DecisionDemande<"Confirmée" | "Refusée"> | null;
  validation: DecisionDemande<"Validée" | "Refusée"> | null;
  /** Versions of the quote, oldest first. Only the last one can still change. */
  devis: VersionDevis[];
  debut: Horodatage | null;
  /** Why and since when the works wait for a part. null: they don't wait. */
  attente: (Moment & { motif: string }) | null;
  /**
   * Each time that the technician declared the end of the works, oldest first. `decisionsFin` holds the manager's
   * decisions, in the same order. The last decision may still be missing.
   */
  fins: DeclarationFin[];
  decisionsFin: DecisionFin[];
  rapport: RapportDepannage | null;
  suivi: EtapeSuivi[];
}

export interface PeriodeHorsService {
  ref: string;
  chambre: string;
  motif: string;
  intervention: string | null;
  /** The room's state before this period. */
  etatAvant: EtatChambre | null;
  debut: { date: string | null; heure: string | null; par: string; evenement?: string };
  fin: (Horodatage & { etat: string; evenement: string }) | null;
}

export type EtatEquipement = (typeof ETATS_EQUIPEMENT)[number];

export interface Localisation {
  type: "Chambre" | "Zone" | "Espace commun";
  /** A room number, "Étage 1", or the name of a common area. */
  valeur: string;
}

export interface Equipement {
  ref: string;
  nom: string;
  categorie: string;
  localisation: Localisation;
  etat: EtatEquipement;
  suivi: (Horodatage & { de: EtatEquipement; vers: EtatEquipement; evenement: string })[];
}

export interface EvenementTechnicien extends Readonly<Horodatage> {
  readonly ref: string;
  readonly type: string;
  /** `type` in words. */
  readonly action: string | null;
  readonly instant: number;
  readonly intervention: string | null;
  readonly chambre: string | null;
  readonly zone: string | null;
  readonly equipement: string | null;
  readonly devis: string | null;
  readonly motif: string | null;
  readonly de: string | null;
  readonly vers: string | null;
  readonly resultat: string;
}

export interface DonneesTechnicien extends Readonly<Record<RoleDepannage, string>> {
  readonly statuts: readonly Statut[];
  /** Statuses that each status may lead to. */
  readonly transitions: Readonly<Record<Statut, readonly Statut[]>>;
  interventions: Intervention[];
  misesHorsService: PeriodeHorsService[];
  readonly categoriesEquipement: readonly string[];
  readonly etatsEquipement: readonly EtatEquipement[];
  equipements: Equipement[];
  /** Actions of all roles, oldest first. Never remove an event: the number of events gives the next reference. */
  historique: EvenementTechnicien[];
}

declare global {
  interface Window {
    QUORVEL_TECHNICIEN?: DonneesTechnicien;
  }
}
