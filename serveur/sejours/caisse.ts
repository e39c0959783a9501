import { texte } from "../../src/commun/lecture.ts";
import type { Corps } from "../http.ts";
import type { Monde } from "../monde.ts";
import type { Reservation } from "../reservations.ts";
import type { Refus } from "./suite.ts";

/** One of an establishment's accounts for online payment. */
export interface ComptePaiement {
  id: string;
  operateur: string;
  libelle: string;
  numero: string;
  couleur: string;
  qr?: string;
  lien?: string;
}

/** How an establishment is paid, and what it keeps of a payment when a stay is cancelled. */
export interface Caisse {
  comptes: ComptePaiement[];
  regle: { defini: boolean; pct: number; information: string; conditions: string };
  /** Whether travellers may ask for a cancellation online. */
  demandes: boolean;
}

const SANS_CAISSE: Caisse = {
  comptes: [],
  regle: { defini: false, pct: 0, information: "", conditions: "" },
  demandes: false,
};

export const caisse = (monde: Monde, { etablissement }: Reservation): Caisse =>
  monde.caisses.get(etablissement.code) ?? SANS_CAISSE;

/** Amounts paid, waiting for the cash desk's check, and still to pay. Nothing is left to pay after a cancellation. */
export function soldes({ etat, total, suite }: Reservation): {
  paye_valide: number;
  paye_en_verification: number;
  reste: number;
} {
  const verser = (statut: string) =>
    suite.paiements.reduce(
      (somme, paiement) => somme + (paiement.statut === statut ? paiement.montant : 0),
      0,
    );
  const valide = verser("VALIDE");
  const declare = verser("DECLARE");
  return {
    paye_valide: valide,
    paye_en_verification: declare,
    reste: etat === "ANNULEE" ? 0 : Math.max(0, total - valide - declare),
  };
}

const ouverte = ({ etat }: Reservation): boolean => etat === "DEMANDEE" || etat === "CONFIRMEE";

/**
 * Whether the telephone number that the traveller pays from can't change any more: a payment from it has been
 * validated.
 */
export const numeroFige = ({ suite }: Reservation): boolean =>
  suite.paiements.some(({ statut }) => statut === "VALIDE");

/** Records the telephone number that the traveller pays from. */
export function enregistrerNumero(reservation: Reservation, telephone: string): Refus {
  const chiffres = telephone.replace(/\D/g, "");
  if (numeroFige(reservation)) return "Le numéro de cette réservation ne peut plus être changé.";
  if (chiffres.length < 8 || chiffres.length > 15) return "Indiquez un numéro de téléphone valide.";
  reservation.suite.numero = telephone.trim();
  return null;
}

/** Records a payment that the cash desk has yet to check. */
export function declarerPaiement(
  monde: Monde,
  reservation: Reservation,
  corps: Corps<"POST clients/moi/reservations/{code}/{reference}/paiements">,
  le: string,
): Refus {
  const { suite } = reservation;
  const { montant } = corps;
  const compte = caisse(monde, reservation).comptes.find(({ id }) => id === corps.compte);
  if (!ouverte(reservation)) return "Cette réservation ne se paie plus en ligne.";
  if (corps.conditions_lues !== true) return "Lisez et acceptez d’abord les conditions d’annulation.";
  if (!suite.numero) return "Enregistrez d’abord le numéro qui va payer.";
  if (!compte) return "Ce compte de paiement n’existe plus.";
  if (typeof montant !== "number" || !Number.isInteger(montant) || montant < 100) {
    return "Indiquez le montant payé (100 FCFA au moins).";
  }
  if (montant > soldes(reservation).reste) return "Le montant dépasse le reste à payer.";
  suite.paiements.unshift({
    id: `${reservation.reference}-P${suite.paiements.length + 1}`,
    montant,
    operateur: compte.operateur,
    libelle: compte.libelle,
    vers: compte.numero,
    le,
    reference: texte(corps.reference).slice(0, 40) || null,
    statut: "DECLARE",
    motif: null,
  });
  return null;
}
