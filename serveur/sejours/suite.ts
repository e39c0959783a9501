import type { StatutAnnulation } from "../../src/commun/serveur/detail-reservation.ts";
import type {
  CommandeSejour,
  StatutReclamation,
  TypeReclamation,
} from "../../src/commun/serveur/dossier-reservation.ts";
import type { StatutPaiement } from "../../src/commun/serveur/reservation.ts";

/** What happens to a booking once it is made. Amounts are whole francs CFA; times are local, written by `heure`. */
export interface Suite {
  /** The only telephone number that may pay for the booking. */
  numero: string | null;
  paiements: Paiement[];
  /** The latest cancellation request. */
  demande: DemandeAnnulation | null;
  reclamations: Reclamation[];
  evaluation: { notes: Record<string, number>; commentaire: string | null } | null;
  /** Restaurant orders charged to the stay. */
  restauration: CommandeSejour[];
  remise: number;
  avoir: number;
  /** When the cash desk checked the traveller with a code. */
  verifie_le: string | null;
  arrivee_effective: string | null;
  depart_constate: string | null;
}

export interface Paiement {
  id: string;
  montant: number;
  /** Code of the mobile-money operator. */
  operateur: string;
  libelle: string;
  /** The establishment's number that received the payment. */
  vers: string;
  le: string;
  reference: string | null;
  statut: StatutPaiement;
  motif: string | null;
}

export interface DemandeAnnulation {
  statut: StatutAnnulation;
  motif: string;
  montant_paye: number;
  frais: number;
  montant_estime: number;
  numero_remboursement: string;
  demande_le: string;
  traitee_le?: string;
  motif_refus?: string;
  montant_paye_verifie?: number;
  frais_retenus?: number;
  annulee_le?: string;
  montant_rembourse?: number;
  mode_remboursement?: string;
  reference_remboursement?: string;
  rembourse_le?: string;
}

export interface Reclamation {
  reference: string;
  type: TypeReclamation;
  objet: string;
  description: string;
  statut: StatutReclamation;
  le: string;
  reponse: string | null;
}

/** Message that refuses a change to the booking. null: the change is made. */
export type Refus = string | null;

export const nouvelleSuite = (): Suite => ({
  numero: null,
  paiements: [],
  demande: null,
  reclamations: [],
  evaluation: null,
  restauration: [],
  remise: 0,
  avoir: 0,
  verifie_le: null,
  arrivee_effective: null,
  depart_constate: null,
});
