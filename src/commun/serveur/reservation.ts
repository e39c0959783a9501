import { lireJour, nuits } from "../dates.ts";
import { liste, nombre, type Objet, objet, texte } from "../lecture.ts";
import { lireEtat } from "./etat.ts";

export const STATUTS_PAIEMENT = ["DECLARE", "VALIDE", "REJETE"] as const;
export type StatutPaiement = (typeof STATUTS_PAIEMENT)[number];

/** A payment that the traveller has declared. The application follows its status. */
export interface SuiviPaiement {
  id: string;
  /** A `StatutPaiement`, or the code of a newer status. */
  statut: string;
  montant: number;
  /** "WAVE", "ORANGE", "MTN", "MOOV", or the name of another operator. */
  operateur: string;
  /** Why the payment was refused. */
  motif: string;
}

/** In this order: asked for, confirmed, under way, ended, its dates have passed, cancelled. */
const ETATS = ["DEMANDEE", "CONFIRMEE", "EN_SEJOUR", "TERMINEE", "PASSEE", "ANNULEE"] as const;
export type EtatReservation = (typeof ETATS)[number];

/** Fields that all records of a booking share. Amounts are whole francs CFA, missing texts are empty. */
export interface BaseReservation {
  reference: string;
  etablissement: { code: string; nom: string };
  /** The `nom` that the hotel's record gives this type of room. */
  type_chambre: string;
  /** ISO calendar dates. */
  arrivee: string;
  depart: string;
  nuits: number;
  /** An `EtatReservation`, or the name of a newer state. */
  etat: string;
  total: number;
  paye_valide: number;
  paye_en_verification: number;
  reste: number;
}

/** A booking, as the traveller's lists show it. */
export interface ResumeReservation extends BaseReservation {
  total_restauration: number;
  /** Number of the room; empty: the hotel hasn't chosen one. */
  chambre: string;
  /** Local date and time, separated by a space. */
  cree_le: string;
  /** Why the booking was rejected or cancelled. */
  motif: string;
  /** Status of the latest request for cancellation; empty: there is none. */
  annulation_statut: string;
  paiements_suivi: SuiviPaiement[];
}

export const RESERVATIONS = "clients/moi/reservations";

/** Route of one booking. The routes for its payments, its rating and the like begin with it. */
export const routeReservation = (code: string, reference: string): string =>
  `${RESERVATIONS}/${encodeURIComponent(code)}/${encodeURIComponent(reference)}`;

export interface ListesReservations {
  en_cours: ResumeReservation[];
  passees: ResumeReservation[];
}

export const ouZero = (valeur: unknown): number => nombre(valeur) ?? 0;

/** Reads the number of nights. If the server doesn't send it, the dates tell. */
export const lireNuits = (lu: Objet): number =>
  nombre(lu.nuits) ?? nuits(lireJour(lu.arrivee), lireJour(lu.depart));

export function lireBase(valeur: unknown): BaseReservation {
  const lu = objet(valeur);
  const etablissement = objet(lu.etablissement);
  return {
    reference: texte(lu.reference),
    etablissement: { code: texte(etablissement.code), nom: texte(etablissement.nom) },
    type_chambre: texte(lu.type_chambre),
    arrivee: lireJour(lu.arrivee),
    depart: lireJour(lu.depart),
    nuits: lireNuits(lu),
    etat: lireEtat(lu, "etat", ETATS),
    total: ouZero(lu.total),
    paye_valide: ouZero(lu.paye_valide),
    paye_en_verification: ouZero(lu.paye_en_verification),
    reste: ouZero(lu.reste),
  };
}

function lireSuiviPaiement(valeur: unknown): SuiviPaiement {
  const lu = objet(valeur);
  return {
    id: texte(lu.id),
    statut: texte(lu.statut),
    montant: ouZero(lu.montant),
    operateur: texte(lu.operateur),
    motif: texte(lu.motif),
  };
}

export function lireResumeReservation(valeur: unknown): ResumeReservation {
  const lu = objet(valeur);
  return {
    ...lireBase(lu),
    total_restauration: ouZero(lu.total_restauration),
    chambre: texte(lu.chambre),
    cree_le: texte(lu.cree_le),
    motif: texte(lu.motif),
    annulation_statut: texte(lu.annulation_statut),
    paiements_suivi: liste(lu.paiements_suivi, lireSuiviPaiement),
  };
}

/** Reads the stays. A traveller's screen that lists them also calls `noterMontrees` when it draws them. */
export function lireReservations(valeur: unknown): ListesReservations {
  const lu = objet(valeur);
  return {
    en_cours: liste(lu.en_cours, lireResumeReservation),
    passees: liste(lu.passees, lireResumeReservation),
  };
}
