import { montant } from "../../../commun/argent.ts";
import type {
  DetailReservation,
  PaiementReservation,
  RegleAnnulation,
} from "../../../commun/serveur/detail-reservation.ts";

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

/** The whole number that a typed text begins with, "150.000" being 150 000; 0 when there is none. */
export const montantTape = (texte: string): number =>
  Number.parseInt(texte.replace(/\.(?=(\d{3})+(?!\d))/g, ""), 10) || 0;

/** What keeps a payment from being declared, and how it is said. */
interface Obstacle {
  attendu: "conditions" | "numero" | "montant";
  message: string;
}

/** The first obstacle, in the order of the block's steps; null when the payment may be declared. */
export function obstacle(
  { numero_paiement, reste }: DetailReservation,
  conditionsLues: boolean,
  somme: number,
): Obstacle | null {
  const attendre = (attendu: Obstacle["attendu"], message: string) => ({ attendu, message });
  if (!conditionsLues) {
    return attendre("conditions", "Lisez et acceptez d’abord les conditions d’annulation.");
  }
  if (!numero_paiement) return attendre("numero", "Enregistrez d’abord le numéro qui va payer.");
  if (somme < MINIMUM) return attendre("montant", "Indiquez le montant payé (100 FCFA au moins).");
  if (somme > reste) {
    return attendre("montant", `Le montant dépasse le reste à payer (${montant(reste)}).`);
  }
  return null;
}

/** The payments of a record that are like one: its amount and its reference are all that the phone knows it by. */
export const pareils = (
  { paiements }: DetailReservation,
  { montant, reference }: Pick<PaiementReservation, "montant" | "reference">,
): PaiementReservation[] =>
  paiements.filter((declare) => declare.montant === montant && declare.reference === reference);

/** "12,5 %", the way the conditions write it: with a plain space. */
export const pourcentage = ({ pct }: RegleAnnulation): string => `${String(pct).replace(".", ",")} %`;
