import { montant } from "../../../commun/argent.ts";
import { el, type Ligne, lignes } from "../../../commun/elements.ts";
import type { DemandeAnnulation } from "../../../commun/serveur/detail-reservation.ts";
import { etapes, note } from "../detail/elements.ts";
import { badge } from "../etats.ts";
import { dh } from "../formats.ts";
import { ANN_ST } from "./etats.ts";

/** This file shows a cancellation request, from its sending to the refund. */

function chiffres(demande: DemandeAnnulation): Ligne[] {
  if (demande.statut === "REMBOURSEE") {
    return [
      ["Remboursé", montant(demande.montant_rembourse), "fort"],
      ["Moyen", demande.mode_remboursement],
      ["Référence", demande.reference_remboursement],
      ["Le", dh(demande.rembourse_le)],
      ["Frais retenus", montant(demande.frais_retenus)],
    ];
  }
  if (demande.statut === "ANNULEE") {
    const { montant_paye_verifie: verifie, frais_retenus: retenus } = demande;
    return [
      ["Paiement constaté", montant(verifie)],
      ["Frais retenus", `− ${montant(retenus)}`],
      ["À vous rembourser", montant(Math.max(0, verifie - retenus)), "fort"],
      ["Sur le numéro", demande.numero_remboursement],
    ];
  }
  return [
    ["Payé", montant(demande.montant_paye)],
    ["Frais (à votre charge)", `− ${montant(demande.frais)}`],
    ["Remboursement estimé", montant(demande.montant_estime), "fort"],
    ["Sur le numéro", demande.numero_remboursement],
  ];
}

function message(demande: DemandeAnnulation): HTMLElement | "" {
  switch (demande.statut) {
    case "EN_ATTENTE":
      return note(
        `Envoyée le ${dh(demande.demande_le)}. L’établissement vérifie votre paiement, puis annule la réservation et vous rembourse. Votre réservation reste valable tant que la demande n’est pas validée.`,
      );
    case "ANNULEE":
      return note(
        `Votre réservation est annulée depuis le ${dh(demande.annulee_le)}. Le remboursement va être effectué sur votre numéro.`,
      );
    case "REMBOURSEE":
      return note("Annulation terminée : le remboursement a été effectué.");
    case "REFUSEE":
      return el(
        "p",
        "qs-motif",
        `Demande refusée le ${dh(demande.traitee_le)} : ${demande.motif_refus} — votre réservation est maintenue.`,
      );
    default:
      return "";
  }
}

export function demandeSuivie(demande: DemandeAnnulation): (HTMLElement | "")[] {
  const { statut } = demande;
  const tete = el("div", "qs-demande-tete", el("h2", null, "Demande d’annulation"), badge(statut, ANN_ST));
  const rembourse = statut === "REMBOURSEE";
  const annulee = rembourse || statut === "ANNULEE";
  const parcours = etapes([
    ["Demande", true],
    ["Vérification", annulee],
    ["Annulée", annulee],
    ["Remboursée", rembourse],
  ]);
  return [
    tete,
    ...(annulee || statut === "EN_ATTENTE" ? [parcours] : []),
    lignes("qs-chiffres", chiffres(demande)),
    message(demande),
  ];
}
