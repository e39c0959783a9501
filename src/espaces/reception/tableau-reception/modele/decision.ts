import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { DecisionReservation, PlanHotel, Reservation } from "../../demo-reception/publie.ts";
import { projeterCreances } from "./creances.ts";
import { trouverReservation } from "./references.ts";
import { type Moment, signee, signer } from "./signature.ts";
import { verifierReservations } from "./verifier.ts";
import { DECISIONS, MOTIF_REFUS_MIN } from "./vocabulaire.ts";

/** Reason why the manager can't decide on this booking. null: a decision is possible. */
export function raisonSansDecision({ statut, arrivee, decision, verification }: Reservation): string | null {
  if (verification) {
    return `Arrivée déjà traitée à la réception : « ${verification.resultat} » ${signee(verification)}.`;
  }
  if (decision) return `Décision déjà enregistrée : « ${decision.decision} » ${signee(decision)}.`;
  if (statut === "Annulée") return "Réservation déjà annulée : aucune décision possible.";
  if (statut === "Confirmée") return "Réservation déjà confirmée : aucune décision possible.";
  if (statut !== "En attente de paiement") return `Statut « ${statut} » : aucune décision possible.`;
  return arrivee < 0 ? "Date d’arrivée passée : aucune décision possible." : null;
}

export type ResultatDecision = ResultatAction<{
  reservation: Reservation;
  decision: DecisionReservation;
}> & { reservation?: Reservation };

/** Records the manager's decision: the booking is confirmed, or refused with a reason. */
export function deciderReservation(
  plan: PlanHotel,
  reference: string,
  choix: string,
  motif: string | null | undefined,
  maintenant: Moment | undefined,
  acteur: Acteur,
): ResultatDecision {
  if (choix !== "confirmer" && choix !== "refuser") {
    return { ok: false, erreur: "Décision inconnue : confirmer ou refuser. Aucune modification." };
  }
  const { libelle, statut, operation } = DECISIONS[choix];
  const droit = controlerDroit(acteur, operation);
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  verifierReservations(plan);
  const trouvee = trouverReservation(plan, reference);
  if (!trouvee.ok) return { ok: false, erreur: `${trouvee.erreur} Aucune modification.` };
  const { reservation } = trouvee;
  const raison = raisonSansDecision(reservation);
  if (raison) return { ok: false, reservation, erreur: `${raison} Aucune modification.` };
  const refus = choix === "refuser";
  const motifRetenu = refus ? (motif ?? "").trim() : null;
  if (motifRetenu !== null && motifRetenu.length < MOTIF_REFUS_MIN) {
    return {
      ok: false,
      champ: "motif",
      reservation,
      erreur: `Motif du refus obligatoire : ${MOTIF_REFUS_MIN} caractères au moins. Aucune modification.`,
    };
  }

  const suite = { motif: motifRetenu, ...signer(droit, maintenant) };
  const decision: DecisionReservation = { decision: libelle, ...suite };
  const evenement = { action: libelle, de: reservation.statut, vers: statut, ...suite };
  reservation.statut = statut;
  if (refus) reservation.annuleLe = 0;
  reservation.decision = decision;
  reservation.historique = [...(reservation.historique ?? []), evenement];
  verifierReservations(plan);
  projeterCreances(plan);
  return { ok: true, reservation, decision };
}
