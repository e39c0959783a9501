import type { DonneesGouvernante } from "../../espaces/gouvernante/publie.ts";
import type { DetailResume } from "../formulaires/resume.ts";
import type {
  ContexteAccueilClient,
  ContexteCaisse,
  ContexteChambres,
  ContexteCompteRendu,
  ContexteConsommables,
  ContexteDepannage,
  ContexteFichesClients,
  ContexteGestionCaisse,
  ContexteGouvernante,
  ContexteHistoriqueMenage,
  ContexteHistoriqueTechnicien,
  ContexteInterventions,
  ContexteObjets,
  ContexteProfilClient,
  ContexteReception,
  ContexteRecus,
  ContexteReservationsClient,
  ContexteServicesClient,
  ContexteSignalements,
  ContexteSynthese,
  ContexteTechnicien,
  Fenetre,
  SectionMenu,
} from "./contexte.ts";

/**
 * The screens that the workspace engine asks of each space's script. One that is missing, or that throws, gives way to
 * the plain page of its module: a script publishes these as they are built.
 */
type Ecran<Contexte> = (contexte: Contexte) => HTMLElement;

export interface EcransClient {
  /** The home. */
  construire: Ecran<ContexteAccueilClient>;
  construireReservations: Ecran<ContexteReservationsClient>;
  construireProfil: Ecran<ContexteProfilClient>;
  construireRestaurant: Ecran<ContexteServicesClient>;
  construireReclamation: Ecran<ContexteServicesClient>;
}

/** A page of the reception's follow-up: "#/e/reception/suivi-" and its identifier. */
export interface BlocSuivi {
  id: string;
  /** In the drawer. */
  libelle: string;
  titre: string;
  icone: string;
}

export interface EcransReception {
  /** The home, or one follow-up block alone. */
  construire: Ecran<ContexteReception>;
  plan: Ecran<ContexteReception>;
  construireClients: Ecran<ContexteFichesClients>;
  blocs: readonly BlocSuivi[];
  bloc(id: string): BlocSuivi | null;
  /** What is added to the form of a new reservation: a client, a free room, and the summary with its amount. */
  selecteurClient(contexte: ContexteFichesClients, champ: HTMLInputElement): HTMLElement;
  relierChoixChambre(type: HTMLSelectElement, chambre: HTMLSelectElement): void;
  syntheseReservation(formulaire: HTMLFormElement, detail: DetailResume, contexte: ContexteSynthese): void;
}

/** A management page of the cash desk: "#/e/caisse/gestion-" and its identifier. */
export interface PageCaisse extends BlocSuivi {
  /** What the page holds, in one sentence. */
  contenu: string;
  /** Offered by the home too. */
  principal?: boolean;
}

export interface EcransCaisse {
  construire: Ecran<ContexteCaisse>;
  construireSession: Ecran<ContexteCaisse>;
  pages: readonly PageCaisse[];
  page(id: string): PageCaisse | null;
  construirePage(contexte: ContexteGestionCaisse, page: PageCaisse, parametre: string | null): HTMLElement;
}

export interface EcransMenage {
  construireCompteRendu: Ecran<ContexteCompteRendu>;
  construireConsommables: Ecran<ContexteConsommables>;
  construireObjets: Ecran<ContexteObjets>;
  construireListe: Ecran<ContexteChambres>;
  construireHistorique: Ecran<ContexteHistoriqueMenage>;
  /** The panels of the home. */
  carteMoyenne(): HTMLElement;
  panneauRecus: Ecran<ContexteRecus>;
  panneauSignalements: Ecran<ContexteSignalements>;
}

export interface EcransGouvernante {
  /** What the window of the maids holds. */
  fillesDeChambre(G: DonneesGouvernante, fenetre: Fenetre): readonly Node[];
  construireZones: Ecran<ContexteGouvernante>;
  construireAttribution: Ecran<ContexteGouvernante>;
  construireProgramme: Ecran<ContexteGouvernante>;
  construireControle: Ecran<ContexteGouvernante>;
}

/** A section of the repairs that the manager opens from the drawer, and how many await a decision. */
export interface SectionGerant extends SectionMenu {
  nombre: number;
}

export interface EcransTechnicien {
  construire: Ecran<ContexteTechnicien>;
  construireInterventions: Ecran<ContexteInterventions>;
  construireHistorique: Ecran<ContexteHistoriqueTechnicien>;
  construireValidationAdmin: Ecran<ContexteDepannage>;
  sectionsGerant(contexte: ContexteDepannage): SectionGerant[];
  /** Opens again the section in which the manager has just decided. */
  reprendreSectionGerant(contexte: ContexteDepannage): void;
}
