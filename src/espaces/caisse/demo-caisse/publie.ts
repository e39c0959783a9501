import type { Ton } from "../../../commun/espaces/catalogue.ts";
import type { ACTIVITES } from "../tableau-caisse/modele/vocabulaire.ts";
import type { MODES_PAIEMENT, MODES_RECEPTION } from "./operations.ts";
import type { MOYENS, STATUTS } from "./paiements.ts";
import type { ETATS_JOURNEE, ETATS_SESSION } from "./sessions.ts";

export type EtatJournee = (typeof ETATS_JOURNEE)[number];
export type EtatSession = (typeof ETATS_SESSION)[number];
type ModePaiement = (typeof MODES_PAIEMENT)[number];
type ModeReception = (typeof MODES_RECEPTION)[number];
export type CodeMoyen = (typeof MOYENS)[number]["id"];
export type CodeStatut = (typeof STATUTS)[number]["id"];
/** Statuses of payments that never count as takings. */
export type StatutHorsRecettes = Extract<(typeof STATUTS)[number], { compte: false }>["id"];
export type StatutCloture = "En attente de validation" | "Validée" | "Rejetée";

/** "YYYY-MM-DD", "14:05" and milliseconds, on the phone's clock. */
export interface Horodatage {
  date: string;
  heure: string;
  instant: number;
}

interface JourneeExploitation {
  id: string;
  /** In days from today (-1: yesterday). So is the `date` of a `SessionAnterieure`. */
  date: number;
  etat: EtatJournee;
  ouverture: string;
}

interface Ouverture {
  id: string;
  /** Name of the register. */
  caisse: string;
  caissier: string;
}

/** A register's session of the day. null: unknown until the session is opened. */
export interface SessionCaisse extends Ouverture {
  journee: string;
  etat: EtatSession;
  ouverture: string | null;
  /** In whole francs, like every amount. */
  fondInitial: number | null;
  programme: string | null;
  equipe: string | null;
  fermeture?: string;
  cloture?: ClotureCaisse;
  /** Rejected closings, oldest first. */
  cloturesAnterieures?: ClotureCaisse[];
}

/** A session of an earlier day, closed and validated. */
export interface SessionAnterieure extends Ouverture {
  date: number;
  programme: string;
  equipe: string;
  ouverture: string;
  fermeture: string;
  etat: "Clôturée";
}

export interface RecetteActivites {
  jour: number;
  hebergement: number;
  restauration: number;
  boutique: number;
}

export type Periode = "PASSAGE" | "SEJOUR" | "NUITE";

/** Fields that every operation of a session has. */
interface Operation {
  ref: string;
  session: string;
  heure: string;
}

/** An accommodation service that was billed: its amount is `duree` × `pu`, less the discount. */
export interface Prestation extends Operation {
  periode: Periode;
  /** What was billed: "Séjour DEMO-S-1101". */
  origine: string;
  client: string;
  duree: number;
  pu: number;
  remise: number;
}

/** A sale of the shop or an order of the restaurant. */
export interface VenteCaisse extends Operation {
  libelle: string;
  montant: number;
  remise: number;
}

export interface IdentiteTiers {
  typePiece: string;
  numPiece: string;
  nom: string;
  telephone: string;
}

export type Activite = (typeof ACTIVITES)[number];

/**
 * Money paid out. `journal` and the fields below come from QUORVEL PC, the hotel's own software: all are there, or
 * none.
 */
export interface Decaissement extends Operation {
  activite: Activite;
  libelle: string;
  montant: number;
  journal?: number;
  caisse?: string;
  source?: string;
  mode?: ModePaiement;
  ordonnateur?: string;
  beneficiaire?: IdentiteTiers | null;
  details?: string;
}

/** Money received that isn't a client's payment, such as funds brought to the register. */
export interface EntreeFonds extends Operation {
  montant: number;
  caisse: string;
  mode: ModeReception;
  provenance: string;
  ordonnateur: string;
  mandataire: IdentiteTiers | null;
  description: string;
}

/** Values in the lists of QUORVEL PC, the hotel's own software. */
export interface ListesPC {
  caisses: string[];
  sources: string[];
  modesPaiement: ModePaiement[];
  modesReception: ModeReception[];
  typesPiece: string[];
}

export interface MoyenPaiement {
  id: CodeMoyen;
  libelle: string;
  /** Whether a payment by this means may have a transaction reference. */
  reference: boolean;
  /** Whether the cashier counts by hand, before closing, what was paid by this means. */
  comptage?: true;
}

export interface StatutPaiement {
  id: CodeStatut;
  libelle: string;
  /** Short label, for badges. */
  court: string;
  ton: Ton;
  /** Whether payments with this status count as takings. */
  compte: boolean;
}

export interface PartPaiement {
  mode: CodeMoyen;
  montant: number;
  transaction?: string;
}

/** A client's payment. */
export interface Encaissement extends Operation, PartPaiement {
  journee: string;
  service: string;
  /** What was paid: "Séjour DEMO-S-1101". */
  origine: string;
  client: string;
  objet: string;
  statut: CodeStatut;
  /** How the amount is split, when several means of payment were used. */
  parts?: PartPaiement[];
}

export interface LigneComptage {
  mode: CodeMoyen;
  theorique: number;
  compte: number;
  ecart: number;
}

interface Totaux {
  lignes: LigneComptage[];
  totalTheorique: number;
  totalCompte: number;
  /** Counted amount minus expected amount. */
  ecart: number;
  justification: string;
}

export type StatutComptage =
  "Compté (démonstration)" | "Remplacé (démonstration)" | "Écarté (clôture rejetée)";

export interface ComptageCaisse extends Horodatage, Totaux {
  ref: string;
  par: string;
  session: string;
  journee: string;
  statut: StatutComptage;
  /** Reference of the newer counting that replaced this one. */
  remplacePar?: string;
  /** Reference of the rejected closing that discarded this counting. */
  ecartePar?: string;
}

/** Figures of the session when its closing was submitted. */
interface RecapCloture extends Totaux {
  fondInitial: number | null;
  encaisse: number | null;
  nbReconnus: number;
  soldeTheorique: number | null;
  attente: { nb: number; montant: number; refs: string[] };
}

export interface DecisionCloture extends Horodatage {
  type: "Validée" | "Rejetée";
  par: string;
  motif: string;
}

export interface ClotureCaisse {
  ref: string;
  statut: StatutCloture;
  session: string;
  journee: string;
  soumission: Horodatage & { par: string };
  comptage: string | null;
  recap: RecapCloture;
  decision: DecisionCloture | null;
}

interface RegleCloture {
  /** Pending payments are listed in the closing, and stay pending. */
  attente: "signaler";
  /** Name that signs every decision on a closing. */
  validateur: string;
  motifMin: number;
}

/** Records of the cash desk: the current day, and the sessions of earlier days. The phone only reads them. */
export interface DonneesCaisse {
  caisse: string;
  etats: { journee: EtatJournee[]; session: EtatSession[] };
  regles?: { cloture?: RegleCloture };
  journee: JourneeExploitation;
  sessions?: SessionCaisse[];
  programmes?: string[];
  equipes?: string[];
  sessionsAnterieures?: SessionAnterieure[];
  recettesActivites?: RecetteActivites[];
  prestations?: Prestation[];
  ventes?: VenteCaisse[];
  commandes?: VenteCaisse[];
  depenses?: Decaissement[];
  entreesFonds?: EntreeFonds[];
  listesPC?: Partial<ListesPC>;
  moyens?: MoyenPaiement[];
  statuts?: StatutPaiement[];
  encaissements: Encaissement[];
  comptage?: ComptageCaisse | null;
  comptagesAnterieurs?: ComptageCaisse[];
  /** The current session, which is also in `sessions`: the same object. */
  session: SessionCaisse;
}

declare global {
  interface Window {
    QUORVEL_CAISSE?: DonneesCaisse;
  }
}
