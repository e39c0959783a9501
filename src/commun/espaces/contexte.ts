import type { el } from "../elements.ts";
import type { NomIcone } from "../icones-metier.ts";
import type { Catalogue, ElementListe, LigneFiche, Module } from "./catalogue.ts";
import type { Composants } from "./composants.ts";
import type { CodeRole } from "./droits.ts";
import type { Traitement } from "./ravitaillement.ts";

/**
 * The script `demo`, which draws the workspaces, passes these records to their pages. Each record holds the functions
 * and the data that its pages use.
 */

/** A button of a window. It closes the window, then runs `action`. */
export interface BoutonDialogue {
  texte: string;
  /** Absent: "bouton", for the main choice. */
  classe?: string;
  action?: () => void;
  /** The action belongs to another role: the button is disabled and says why. */
  reserve?: boolean;
}

/** A section of a dashboard that the menu lists too. It opens in a window. */
export interface SectionMenu {
  id: string;
  titre: string;
  icone: NomIcone;
  ouvrir: () => void;
}

type Icone = (nom: NomIcone, taille: number) => SVGSVGElement;
/** Opens a window of labels and values. Labels without a value are left out. */
export type Consulter = (
  titre: string,
  lignes: readonly LigneFiche[],
  sujet?: string,
  image?: string,
) => void;
/** Opens a window. Without `boutons`, it has only the button "Fermer". */
export type Fenetre = (titre: string, contenu: readonly Node[], boutons?: readonly BoutonDialogue[]) => void;
/** Asks to confirm an action that the application can't carry out, then says that nothing was done. */
export type ConfirmerAttente = (action: string) => void;
/** Asks before `action` changes something on the phone. Adds " ?" to the title. */
export type ConfirmerQuestion = (titre: string, texte: string, action: () => void) => void;
export type Informer = (titre: string, texte: string) => void;
/** Draws the elements of a module into `conteneur`. */
type DessinerListe = (module: Module, conteneur: HTMLElement) => void;

interface Base {
  D: Catalogue;
  UI: Composants;
}

/**
 * Why actions are disabled, while someone reads the workspace of another role: "Réservé : Réceptionniste". null: the
 * user may act.
 */
interface Consultable {
  consultation: string | null;
}

export interface ContexteAccueilClient extends Base {
  icone: Icone;
  consulter: Consulter;
  /** Adds the dashboard's sections to the menu. */
  menu: (sections: SectionMenu[]) => void;
  fenetre: (titre: string, contenu: readonly Node[]) => void;
  informer: Informer;
}

export interface ContexteReservationsClient extends Base {
  fenetre: Fenetre;
}

export interface ContexteProfilClient extends Base {
  /** Chooses another profile; in the traveller's application, signs out. null: no profile is active. */
  changerProfil: (() => void) | null;
  /** Opens the help about this page. */
  aide: () => void;
}

/** Functions and data for the restaurant and the claims of "Mon espace". */
export interface ContexteServicesClient extends Base {
  acteur: CodeRole | null;
  /** Opens a question. Returns the function that closes it, if it is still open. */
  confirmer: (titre: string, contenu: readonly Node[], libelle: string, action: () => void) => () => void;
  /** Opens a message. Returns the function that closes it, if it is still open. */
  informer: (...message: Parameters<Informer>) => () => void;
  fenetre: Fenetre;
}

/** Functions and data for the home page and the session page of the cash desk. */
export interface ContexteCaisse extends Base {
  role: CodeRole | null;
  fenetre: Fenetre;
}

/** Functions and data for the management pages of the cash desk. */
export interface ContexteGestionCaisse extends ContexteCaisse, Consultable {
  confirmer: ConfirmerAttente;
  /** Time of the page's last refresh. The page sets it itself, in a copy of this record. */
  actualise?: string;
}

/** Functions and data for the dashboard, the room plan and the follow-up pages of the reception. */
export interface ContexteReception extends Base, Consultable {
  icone: Icone;
  consulter: Consulter;
  confirmer: ConfirmerAttente;
  /** Identifier of the follow-up page to draw (`BlocSuivi`); null: the page isn't a follow-up page. */
  bloc: string | null;
  /** Opens the QR code reader. null: the user may only read this workspace. */
  scannerQr: (() => void) | null;
}

/** Functions and data for the list of clients, and for the choice of a client in a new booking. */
export interface ContexteFichesClients extends Consultable {
  el: typeof el;
  acteur: CodeRole | null;
  fenetre: Fenetre;
  fermer: () => void;
  informer: Informer;
}

/** Functions and data for the summary of a new booking. */
export interface ContexteSynthese {
  el: typeof el;
  tarifs: readonly ElementListe[];
}

/** Functions and data for the technician's home page. */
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

/** Functions and data for the decisions on repairs, by the administrator or by the manager. */
export interface ContexteDepannage extends ContexteTechnicien {
  /** Who decides on this page. */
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

/** Functions and data for the list of rooms to clean. */
export interface ContexteChambres extends ContexteConsommables {
  /** Draws the page again. Asks first if a form holds unsaved input. */
  retour: () => void;
}

/** Functions and data for the panels on the home page of the cleaning workspace. */
export interface ContexteRecus {
  fenetre: Fenetre;
}

export interface ContexteSignalements extends ContexteRecus {
  consulter: Consulter;
  confirmerServeur: ConfirmerAttente;
  /** Element that holds the tiles of unread requests and ratings. The panel of anomaly reports adds its own tile. */
  grille: HTMLElement;
}

export interface ContexteHistoriqueMenage {
  consulter: Consulter;
}

export interface ContexteGouvernante extends Base, Consultable {
  acteur: CodeRole | null;
  fenetre: Fenetre;
}

/**
 * An action offered on a record. A text alone is only a label: a tap asks for a confirmation, then says that nothing
 * was done.
 */
export type ActionFiche = string | { texte: string; action: () => void };

/** An article of the stock, as a supply request needs it. */
export interface ArticleARavitailler {
  ref: string;
  nom: string;
  stock: number;
  seuil: number;
  unite: string;
}

/** Opens a record with the actions that it offers. */
export type OuvrirFiche = (titre: string, contenu: readonly Node[], actions: readonly ActionFiche[]) => void;

export interface ContexteStock extends Base {
  /** Result of the last operation on a request, shown once; null: there is none. */
  retour: string | null;
  estConsultation: (action: string) => boolean;
  fiche: OuvrirFiche;
  ravitailler: (article: ArticleARavitailler) => void;
  /** Opens the storekeeper's window for one step of a request. */
  traiter: (demande: { ref: string }, etape: Traitement) => void;
}

export interface ContexteCuisine {
  module: Module;
  estConsultation: (action: string) => boolean;
  fiche: OuvrirFiche;
}

/** Functions and data for the manager's supply requests. */
export interface ContexteDemandesGerant {
  demander: (article: ArticleARavitailler) => void;
}
