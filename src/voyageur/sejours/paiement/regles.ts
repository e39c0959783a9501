import { montant } from "../../../commun/argent.ts";
import type { DetailReservation, RegleAnnulation } from "../../../commun/serveur/detail-reservation.ts";

const MINIMUM = 100;

/** Half of what is left, to the nearest hundred. */
const moitie = (reste: number): number => Math.round(reste / 2 / 100) * 100;

/** The amounts offered at one tap. */
export const montantsRapides = (reste: number): [string, number][] =>
  (
    [
      ["Tout le reste", reste],
      ["Moitié", moitie(reste)],
    ] as [string, number][]
  ).filter(([, somme]) => somme >= MINIMUM);

/** The whole number that a typed text begins with; 0 when there is none. */
export const montantTape = (texte: string): number => Number.parseInt(texte, 10) || 0;

/** Why a payment can't be declared yet, or nothing. The conditions are asked before. */
export function obstacle({ numero_paiement, reste }: DetailReservation, somme: number): string {
  if (!numero_paiement) return "Enregistrez d’abord le numéro qui va payer.";
  if (somme < MINIMUM) return "Indiquez le montant payé (100 FCFA au moins).";
  if (somme > reste) return `Le montant dépasse le reste à payer (${montant(reste)}).`;
  return "";
}

/** "12,5 %", the way the conditions write it: with a plain space. */
export const pourcentage = ({ pct }: RegleAnnulation): string => `${String(pct).replace(".", ",")} %`;
