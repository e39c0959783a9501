import { liste, nombre, type Objet, objet, siObjet, texte } from "../lecture.ts";
import { lireEtat } from "./etat.ts";
import { type BaseReservation, lireBase, ouZero, STATUTS_PAIEMENT } from "./reservation.ts";

/** A payment that the traveller declared. */
export interface PaiementReservation {
  montant: number;
  /** Shown as it is, such as "Orange Money". */
  operateur: string;
  /** Account of the establishment that received the payment. */
  vers: string;
  le: string;
  reference: string;
  /** A `StatutPaiement`, or the name of a newer status. */
  statut: string;
  motif: string;
}

/**
 * An account of the establishment that receives online payments. The establishment typed `couleur` and `lien`: check
 * them before you use them.
 */
export interface ComptePaiement {
  id: string;
  libelle: string;
  numero: string;
  couleur: string;
  /** Path on the server of the account's QR code. */
  qr: string;
  lien: string;
}

/** What an establishment keeps of a payment when a stay is cancelled. */
export interface RegleAnnulation {
  /** Whether the establishment has set a percentage. */
  defini: boolean;
  pct: number;
  information: string;
  conditions: string;
}

const STATUTS_ANNULATION = ["EN_ATTENTE", "ANNULEE", "REMBOURSEE", "REFUSEE", "RETIREE"] as const;
export type StatutAnnulation = (typeof STATUTS_ANNULATION)[number];

export interface DemandeAnnulation {
  /** A `StatutAnnulation`, or the name of a newer status. */
  statut: string;
  montant_paye: number;
  frais: number;
  montant_estime: number;
  numero_remboursement: string;
  demande_le: string;
  traitee_le: string;
  motif_refus: string;
  montant_paye_verifie: number;
  frais_retenus: number;
  annulee_le: string;
  montant_rembourse: number;
  mode_remboursement: string;
  reference_remboursement: string;
  rembourse_le: string;
}

export interface AnnulationReservation {
  /**
   * "DIRECTE": nothing is paid, so the traveller can cancel at once. Any other text: the traveller must ask the
   * establishment to cancel. Empty: the booking can't be cancelled.
   */
  mode: string;
  /** Whether a request to cancel can be sent online. */
  schema: boolean;
  paye: number;
  frais: number;
  remboursement_estime: number;
  regle: RegleAnnulation;
  demande: DemandeAnnulation | null;
}

export interface DetailReservation extends BaseReservation {
  /** Text of the booking's QR code. */
  qr: string;
  paiements: PaiementReservation[];
  /** Telephone number from which all payments for this booking must come. */
  numero_paiement: string;
  /** Whether this number can't change any more: a payment from it has been validated. */
  numero_fige: boolean;
  comptes_paiement: ComptePaiement[];
  annulation: AnnulationReservation | null;
}

export function lirePaiement(valeur: unknown): PaiementReservation {
  const lu = objet(valeur);
  return {
    montant: ouZero(lu.montant),
    operateur: texte(lu.operateur),
    vers: texte(lu.vers),
    le: texte(lu.le),
    reference: texte(lu.reference),
    statut: lireEtat(lu, "statut", STATUTS_PAIEMENT),
    motif: texte(lu.motif),
  };
}

function lireComptePaiement(valeur: unknown): ComptePaiement {
  const lu = objet(valeur);
  return {
    id: texte(lu.id),
    libelle: texte(lu.libelle),
    numero: texte(lu.numero),
    couleur: texte(lu.couleur),
    qr: texte(lu.qr),
    lien: texte(lu.lien),
  };
}

function lireRegle(valeur: unknown): RegleAnnulation {
  const lu = objet(valeur);
  return {
    defini: Boolean(lu.defini),
    pct: nombre(lu.pct) ?? 0,
    information: texte(lu.information),
    conditions: texte(lu.conditions),
  };
}

const lireDemande = (lu: Objet): DemandeAnnulation => ({
  statut: lireEtat(lu, "statut", STATUTS_ANNULATION),
  montant_paye: ouZero(lu.montant_paye),
  frais: ouZero(lu.frais),
  montant_estime: ouZero(lu.montant_estime),
  numero_remboursement: texte(lu.numero_remboursement),
  demande_le: texte(lu.demande_le),
  traitee_le: texte(lu.traitee_le),
  motif_refus: texte(lu.motif_refus),
  montant_paye_verifie: ouZero(lu.montant_paye_verifie),
  frais_retenus: ouZero(lu.frais_retenus),
  annulee_le: texte(lu.annulee_le),
  montant_rembourse: ouZero(lu.montant_rembourse),
  mode_remboursement: texte(lu.mode_remboursement),
  reference_remboursement: texte(lu.reference_remboursement),
  rembourse_le: texte(lu.rembourse_le),
});

const lireAnnulation = (lu: Objet): AnnulationReservation => ({
  mode: texte(lu.mode),
  schema: Boolean(lu.schema),
  paye: ouZero(lu.paye),
  frais: ouZero(lu.frais),
  remboursement_estime: ouZero(lu.remboursement_estime),
  regle: lireRegle(lu.regle),
  demande: siObjet(lu.demande, lireDemande),
});

export function lireDetail(valeur: unknown): DetailReservation {
  const lu = objet(valeur);
  return {
    ...lireBase(lu),
    qr: texte(lu.qr),
    paiements: liste(lu.paiements, lirePaiement),
    numero_paiement: texte(lu.numero_paiement),
    numero_fige: Boolean(lu.numero_fige),
    comptes_paiement: liste(lu.comptes_paiement, lireComptePaiement),
    annulation: siObjet(lu.annulation, lireAnnulation),
  };
}
