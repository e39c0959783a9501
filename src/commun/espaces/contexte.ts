import type { el } from "../elements.ts";
import type { NomIcone } from "../icones-metier.ts";
import type { Catalogue, ElementListe, LigneFiche, Module } from "./catalogue.ts";
import type { Composants } from "./composants.ts";
import type { CodeRole } from "./droits.ts";
import type { Traitement } from "./ravitaillement.ts";

/**
 * What the workspace engine lends to a screen that a space draws: each call gets a record of its own, with the members
 * that this screen uses and no other. A window's button closes it before its action runs.
 */

/** A button of a window. */
export interface BoutonDialogue {
  texte: string;
  /** Absent: the main choice, "bouton". */
  classe?: string;
  action?: () => void;
  /** Reserved to another role: shown disabled, with the reason. */
  reserve?: boolean;
}

/** A section of a dashboard that the drawer offers: it opens in a window. */
export interface SectionMenu {
  id: string;
  titre: string;
  icone: NomIcone;
  ouvrir: () => void;
}

type Icone = (nom: NomIcone, taille: number) => SVGSVGElement;
/** A sheet to read; rows without a value are left out. */
export type Consulter = (
  titre: string,
  lignes: readonly LigneFiche[],
  sujet?: string,
  image?: string,
) => void;
/** A window to read, with a single "Fermer" when no button is given. */
export type Fenetre = (titre: string, contenu: readonly Node[], boutons?: readonly BoutonDialogue[]) => void;
/** Confirmed, then answered by the waiting message: nothing on the phone carries out this action. */
export type ConfirmerAttente = (action: string) => void;
/** A question before a change on the phone; " ?" is added to the title. */
export type ConfirmerQuestion = (titre: string, texte: string, action: () => void) => void;
export type Informer = (titre: string, texte: string) => void;
/** Draws a module's elements into the container. */
type DessinerListe = (module: Module, conteneur: HTMLElement) => void;

interface Base {
  D: Catalogue;
  UI: Composants;
}

/** Null, or why what changes something is disabled during a read-only visit: "Réservé : Réceptionniste". */
interface Consultable {
  consultation: string | null;
}

/** The home of the client's space. */
export interface ContexteAccueilClient extends Base {
  icone: Icone;
  consulter: Consulter;
  /** Hands the dashboard's sections to the drawer. */
  menu: (sections: SectionMenu[]) => void;
  fenetre: (titre: string, contenu: readonly Node[]) => void;
  informer: Informer;
}

export interface ContexteReservationsClient extends Base {
  fenetre: Fenetre;
}

export interface ContexteProfilClient extends Base {
  /** Null without an active profile; in the traveller's application it signs out. */
  changerProfil: (() => void) | null;
  /** The help assistant on this screen. */
  aide: () => void;
}

/** The restaurant and the claims. */
export interface ContexteServicesClient extends Base {
  acteur: CodeRole | null;
  confirmer: (titre: string, contenu: readonly Node[], libelle: string, action: () => void) => void;
  /** Gives what closes the window, if it is still shown. */
  informer: (...message: Parameters<Informer>) => () => void;
  fenetre: Fenetre;
}

/** The cash desk's home and its session. */
export interface ContexteCaisse extends Base {
  role: CodeRole | null;
  fenetre: Fenetre;
}

/** The management pages of the cash desk. */
export interface ContexteGestionCaisse extends ContexteCaisse, Consultable {
  confirmer: ConfirmerAttente;
  /** When the page last refreshed itself, added by the page to its own copy. */
  actualise?: string;
}

/** Dashboard, room plan and follow-up pages of the reception. */
export interface ContexteReception extends Base, Consultable {
  icone: Icone;
  consulter: Consulter;
  confirmer: ConfirmerAttente;
  /** The follow-up block shown alone. */
  bloc: string | null;
  /** Null during a read-only visit. */
  scannerQr: (() => void) | null;
}

/** The client register, and the choice of a client in a new reservation. */
export interface ContexteFichesClients extends Consultable {
  el: typeof el;
  acteur: CodeRole | null;
  fenetre: Fenetre;
  fermer: () => void;
  informer: Informer;
}

/** The summary of a new reservation. */
export interface ContexteSynthese {
  el: typeof el;
  tarifs: readonly ElementListe[];
}

/** The technician's home. */
export interface ContexteTechnicien extends Base {
  acteur: CodeRole | null;
  consulter: Consulter;
  rafraichir: () => void;
  dialogue: (titre: string, contenu: readonly Node[]) => void;
  fermer: () => void;
  confirmer: ConfirmerQuestion;
  informer: Informer;
}

export interface ContexteInterventions extends ContexteTechnicien, Consultable {}

export interface ContexteHistoriqueTechnicien extends Base {
  consulter: Consulter;
}

/** Decisions on repairs, shown to the administrator and to the manager. */
export interface ContexteDepannage extends ContexteTechnicien {
  /** Whose decisions the screen shows. */
  role: "administrateur" | "gerant";
}

interface BaseMenage {
  module: Module;
  role: CodeRole | null;
  confirmer: ConfirmerQuestion;
}

export type ContexteCompteRendu = BaseMenage;

export interface ContexteObjets extends BaseMenage {
  consulter: Consulter;
  confirmerServeur: ConfirmerAttente;
  fenetre: Fenetre;
}

export interface ContexteConsommables extends ContexteObjets {
  liste: DessinerListe;
}

/** The rooms to clean. */
export interface ContexteChambres extends ContexteConsommables {
  /** Draws the address again, after asking when a form holds unsaved input. */
  retour: () => void;
}

/** The panels of the housekeeping home. */
export interface ContexteRecus {
  fenetre: Fenetre;
}

export interface ContexteSignalements extends ContexteRecus {
  consulter: Consulter;
  confirmerServeur: ConfirmerAttente;
  /** The indicators among which the panel puts its own. */
  grille: HTMLElement;
}

export interface ContexteHistoriqueMenage {
  consulter: Consulter;
}

export interface ContexteGouvernante extends Base, Consultable {
  acteur: CodeRole | null;
  fenetre: Fenetre;
}

/** An action of a record sheet: a label is confirmed, then answered by the waiting message. */
export type ActionFiche = string | { texte: string; action: () => void };

/** What a supply request starts from. */
export interface ArticleARavitailler {
  ref: string;
  nom: string;
  stock: number;
  seuil: number;
  unite: string;
}

/** A record, and what can be done with it. */
export type OuvrirFiche = (titre: string, contenu: readonly Node[], actions: readonly ActionFiche[]) => void;

export interface ContexteStock extends Base {
  /** The result of the last operation on a request, told once. */
  retour: string | null;
  estConsultation: (action: string) => boolean;
  fiche: OuvrirFiche;
  ravitailler: (article: ArticleARavitailler) => void;
  /** The storekeeper's window for a request, found by its reference. */
  traiter: (demande: { ref: string }, etape: Traitement) => void;
}

export interface ContexteCuisine {
  module: Module;
  estConsultation: (action: string) => boolean;
  fiche: OuvrirFiche;
}

/** The manager's supply requests. */
export interface ContexteDemandesGerant {
  demander: (article: ArticleARavitailler) => void;
}
