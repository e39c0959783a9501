import { ordreTexte } from "../../../../commun/typographie.ts";
import type { CodeMoyen, CodeStatut, DonneesCaisse, Encaissement } from "../../demo-caisse/publie.ts";
import { agreger } from "./paiements.ts";
import { libMoyenOperation } from "./registre.ts";

/** This file filters, sorts and sums up the clients' payments. */

export const TRIS = [
  ["heure-desc", "Plus récents"],
  ["heure-asc", "Plus anciens"],
  ["montant-desc", "Montant ↓"],
  ["montant-asc", "Montant ↑"],
] as const;

/**
 * Filters for payments, and their order (`tri`). A filter keeps every payment when it is absent, or on the choice
 * "toutes" or "tous".
 */
export interface FiltreEncaissements {
  texte?: string;
  journee?: string;
  session?: string;
  service?: string;
  statut?: CodeStatut | "tous";
  mode?: CodeMoyen | "tous";
  tri?: string;
}

export const retient = (critere: string | undefined, valeur: string | null): boolean =>
  !critere || critere === "toutes" || critere === "tous" || critere === valeur;

type Ordre = (a: Encaissement, b: Encaissement) => number;
const parRef: Ordre = (a, b) => ordreTexte(a.ref, b.ref);
const parHeure: Ordre = (a, b) => ordreTexte(a.heure, b.heure) || parRef(a, b);

function ordre(tri: string | undefined): Ordre {
  if (tri === "montant-desc") return (a, b) => b.montant - a.montant || parRef(a, b);
  if (tri === "montant-asc") return (a, b) => a.montant - b.montant || parRef(a, b);
  return tri === "heure-asc" ? parHeure : (a, b) => parHeure(b, a);
}

/** Text that a search looks in, with the transaction references of a split payment. */
const mots = (C: DonneesCaisse, paiement: Encaissement): string =>
  [
    paiement.ref,
    paiement.client,
    paiement.origine,
    paiement.objet,
    libMoyenOperation(C, paiement),
    paiement.transaction,
    paiement.service,
    ...(paiement.parts ?? []).map(({ transaction }) => transaction),
  ]
    .join(" ")
    .toLowerCase();

export function filtrer(C: DonneesCaisse, f: FiltreEncaissements = {}): Encaissement[] {
  const texte = (f.texte ?? "").trim().toLowerCase();
  return C.encaissements
    .filter(
      (paiement) =>
        retient(f.journee, paiement.journee) &&
        retient(f.session, paiement.session) &&
        retient(f.service, paiement.service) &&
        retient(f.statut, paiement.statut) &&
        retient(f.mode, paiement.mode) &&
        (!texte || mots(C, paiement).includes(texte)),
    )
    .sort(ordre(f.tri));
}

interface TotauxEncaissements {
  nb: number;
  valide: number;
  nbValides: number;
  attente: number;
  nbAttente: number;
  echoue: number;
  nbEchoue: number;
  annule: number;
  nbAnnule: number;
}

/** Totals of a list of payments, by status. Reads in `QUORVEL_CAISSE` which statuses count as takings. */
export function totaux(liste: readonly Encaissement[]): TotauxEncaissements {
  if (!window.QUORVEL_CAISSE) throw new Error("modèle de caisse incomplet");
  const { nb, total, nbReconnus, hors } = agreger(window.QUORVEL_CAISSE, liste);
  return {
    nb,
    valide: total,
    nbValides: nbReconnus,
    attente: hors.attente.montant,
    nbAttente: hors.attente.nb,
    echoue: hors.echoue.montant,
    nbEchoue: hors.echoue.nb,
    annule: hors.annule.montant,
    nbAnnule: hors.annule.nb,
  };
}
