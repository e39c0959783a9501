import { texte } from "../../src/commun/lecture.ts";
import type { AnnulationReservation } from "../../src/commun/serveur/detail-reservation.ts";
import type { Corps, Envoye } from "../http.ts";
import type { Monde } from "../monde.ts";
import type { Reservation } from "../reservations.ts";
import { caisse, soldes } from "./caisse.ts";
import type { Refus } from "./suite.ts";

/** Amount paid, fees that the establishment keeps, and what a refund would return. */
function estimer(monde: Monde, reservation: Reservation) {
  const { regle } = caisse(monde, reservation);
  const { paye_valide, paye_en_verification } = soldes(reservation);
  const paye = paye_valide + paye_en_verification;
  const frais = regle.defini ? Math.round((paye * regle.pct) / 100) : 0;
  return { paye, frais, estime: paye - frais };
}

/** "DIRECTE": nothing is paid, the traveller cancels at once. "DEMANDE": they ask for a refund. Empty: too late. */
function mode(reservation: Reservation): "DIRECTE" | "DEMANDE" | "" {
  if (reservation.etat !== "DEMANDEE" && reservation.etat !== "CONFIRMEE") return "";
  const { paye_valide, paye_en_verification } = soldes(reservation);
  return paye_valide + paye_en_verification > 0 ? "DEMANDE" : "DIRECTE";
}

/** What the establishment adds to a request when it deals with it. */
const A_VENIR = {
  traitee_le: null,
  motif_refus: null,
  montant_paye_verifie: null,
  frais_retenus: null,
  annulee_le: null,
  montant_rembourse: null,
  mode_remboursement: null,
  reference_remboursement: null,
  rembourse_le: null,
};

export function annulation(monde: Monde, reservation: Reservation): Envoye<AnnulationReservation> {
  const { paye, frais, estime } = estimer(monde, reservation);
  const { regle, demandes } = caisse(monde, reservation);
  const { demande } = reservation.suite;
  return {
    mode: mode(reservation),
    schema: demandes,
    paye,
    frais,
    remboursement_estime: estime,
    regle,
    demande: demande && { ...A_VENIR, ...demande },
  };
}

/** Cancels at once a booking for which nothing is paid. */
export function annulerDirectement(reservation: Reservation, motif: string): Refus {
  if (mode(reservation) !== "DIRECTE") {
    return "Cette réservation est payée, avancée ou déjà close : elle ne s’annule plus directement.";
  }
  reservation.etat = "ANNULEE";
  reservation.chambre = null;
  reservation.motif = `Annulée par le client${motif ? ` : ${motif}` : ""}`;
  return null;
}

/** Asks the establishment for a cancellation and a refund. */
export function demanderAnnulation(
  monde: Monde,
  reservation: Reservation,
  corps: Corps<"POST clients/moi/reservations/{code}/{reference}/annulation/demande">,
  le: string,
): Refus {
  const motif = texte(corps.motif).trim();
  const numero = texte(corps.numero);
  if (mode(reservation) !== "DEMANDE") return "Cette réservation ne demande pas de remboursement.";
  if (!caisse(monde, reservation).demandes) return "Contactez l’établissement pour annuler.";
  if (reservation.suite.demande?.statut === "EN_ATTENTE") return "Une demande est déjà en vérification.";
  if (motif.length < 5) return "Précisez votre motif.";
  if (!/^\d{8,15}$/.test(numero)) return "Indiquez le numéro du remboursement.";
  if (corps.frais_acceptes !== true) return "Acceptez d’abord les frais de remboursement.";
  const { paye, frais, estime } = estimer(monde, reservation);
  reservation.suite.demande = {
    statut: "EN_ATTENTE",
    motif,
    montant_paye: paye,
    frais,
    montant_estime: estime,
    numero_remboursement: numero,
    demande_le: le,
  };
  return null;
}

export function retirerDemande({ suite }: Reservation): Refus {
  if (suite.demande?.statut !== "EN_ATTENTE") return "Cette demande ne peut plus être retirée.";
  suite.demande.statut = "RETIREE";
  return null;
}
