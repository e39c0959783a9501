import { controlerDroit } from "../../../../commun/espaces/controle.ts";
import type { Acteur } from "../../../../commun/espaces/droits.ts";
import { chambreReservee } from "../../../../commun/espaces/reservations.ts";
import type { ResultatAction } from "../../../../commun/espaces/resultat.ts";
import type { Chambre, PlanHotel, Reservation } from "../../demo-reception/publie.ts";
import { planHotel } from "./plan.ts";
import { trouverReservation } from "./references.ts";
import { type Moment, signer } from "./signature.ts";

/** Reason why this booking can't be given a room. null: it can. */
export function raisonSansAttribution(reservation: Reservation, plan = planHotel()): string | null {
  const { statut, attribution } = reservation;
  if (statut !== "Confirmée") {
    return `Réservation « ${statut} » : attribution possible après confirmation seulement.`;
  }
  const chambre = chambreReservee(plan, reservation);
  return chambre && `Chambre ${chambre} déjà attribuée par ${attribution?.par}.`;
}

/** Whether a room is already given to a booking, even for a later day. */
export const chambreAttribuee = (plan: PlanHotel, numero: string | number): boolean =>
  plan.reservations.some((reservation) => chambreReservee(plan, reservation) === String(numero));

/** Rooms of a type that can be given now, sorted by number. */
export const chambresDisponibles = (plan: PlanHotel, type: string): Chambre[] =>
  plan.chambres
    .filter(
      (chambre) =>
        chambre.type === type && chambre.etat === "disponible" && !chambreAttribuee(plan, chambre.numero),
    )
    .sort((a, b) => Number(a.numero) - Number(b.numero));

function raisonSansChambre(
  plan: PlanHotel,
  reservation: Reservation,
  numero: string,
  chambre: Chambre | undefined,
): string | null {
  if (!chambre) return `Chambre ${numero} inconnue.`;
  if (chambre.type !== reservation.type) {
    return `Chambre ${numero} de type ${chambre.type} : la réservation porte sur une chambre ${reservation.type}.`;
  }
  if (chambre.etat !== "disponible") return `Chambre ${numero} non disponible (${chambre.etat}).`;
  return chambreAttribuee(plan, numero) ? `Chambre ${numero} déjà attribuée à une autre réservation.` : null;
}

/** Gives a room to a confirmed booking. The room is occupied at once, or kept until a later arrival. */
export function attribuerChambre(
  plan: PlanHotel,
  reference: string,
  numeroChambre: string | number,
  acteur: Acteur,
  maintenant?: Moment,
): ResultatAction<{ reservation: Reservation; chambre: Chambre }> {
  const refuser = (erreur: string) => ({
    ok: false as const,
    erreur: `${erreur} Aucune chambre attribuée.`,
  });
  const droit = controlerDroit(acteur, "reservation.attribuer-chambre");
  if (!droit.ok) return { ok: false, refus: true, erreur: droit.erreur };
  const trouvee = trouverReservation(plan, reference);
  if (!trouvee.ok) return refuser(trouvee.erreur);
  const { reservation } = trouvee;
  const raison = raisonSansAttribution(reservation, plan);
  if (raison) return refuser(raison);
  const numero = String(numeroChambre);
  const chambre = plan.chambres.find((une) => une.numero === numero);
  const obstacle = raisonSansChambre(plan, reservation, numero, chambre);
  if (obstacle || !chambre) return refuser(obstacle ?? "");

  const { ref, client, arrivee, nuits, statut } = reservation;
  const signature = signer(droit, maintenant);
  reprendreChambre(plan, reservation);
  if (arrivee <= 0) chambre.etat = "occupee";
  reservation.attribution = { chambre: numero, ...signature };
  plan.sejours.push({
    ref: ref.replace("-R-", "-S-"),
    client,
    chambre: numero,
    categorie: nuits > 1 ? "Séjour" : "Nuitée",
    arrivee,
    depart: arrivee + nuits,
    reservation: ref,
  });
  reservation.historique = [
    ...(reservation.historique ?? []),
    { action: `Chambre ${numero} attribuée`, de: statut, vers: statut, ...signature },
  ];
  return { ok: true, reservation, chambre };
}

/** Takes back the room given to a booking. If the guest may already have been there, the room must be cleaned. */
export function reprendreChambre(plan: PlanHotel, { ref, arrivee, attribution }: Reservation): void {
  if (!attribution) return;
  plan.sejours = plan.sejours.filter(({ reservation }) => reservation !== ref);
  const chambre = plan.chambres.find(({ numero }) => numero === attribution.chambre);
  if (chambre?.etat === "occupee" && arrivee <= 0) chambre.etat = "entretien";
}
