import { montant } from "../../../commun/argent.ts";
import type {
  DetailReservation,
  PaiementReservation,
  RegleAnnulation,
} from "../../../commun/serveur/detail-reservation.ts";
import { chiffres } from "../annulation/regles.ts";
import type { SaisiePaiement } from "../detail/travail.ts";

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

export const memeNumero = (un: string, autre: string): boolean => chiffres(un) === chiffres(autre);

/** The number that pays: the one recorded, unless the field shows another, which has to be recorded first. */
export const numeroPayeur = (
  { numero_paiement, numero_fige }: DetailReservation,
  { numero }: SaisiePaiement,
): string => (numero === null || numero_fige || memeNumero(numero, numero_paiement) ? numero_paiement : "");

/** Whether a payment is typed. */
export const aDeclarer = ({ montant, reference }: SaisiePaiement): boolean => Boolean(montant || reference);

/** The first obstacle, in the order of the block's steps; null when the payment may be declared. */
export function obstacle(
  detail: DetailReservation,
  paiement: SaisiePaiement,
  conditionsLues: boolean,
): Obstacle | null {
  const somme = montantTape(paiement.montant);
  const { reste } = detail;
  const attendre = (attendu: Obstacle["attendu"], message: string) => ({ attendu, message });
  if (!conditionsLues) {
    return attendre("conditions", "Lisez et acceptez d’abord les conditions d’annulation.");
  }
  if (!numeroPayeur(detail, paiement))
    return attendre("numero", "Enregistrez d’abord le numéro qui va payer.");
  if (somme < MINIMUM) return attendre("montant", "Indiquez le montant payé (100 FCFA au moins).");
  if (somme > reste) {
    return attendre("montant", `Le montant dépasse le reste à payer (${montant(reste)}).`);
  }
  return null;
}

/** The payments of one amount. Their reference doesn't tell them apart: the server may write it in its own way. */
export const pareils = ({ paiements }: DetailReservation, somme: number): PaiementReservation[] =>
  paiements.filter((declare) => declare.montant === somme);

const moment = ({ le }: PaiementReservation): string => le || "~";

/** The one declared last, in whatever order; until it is read again, one just accepted has no moment. */
export const dernier = (paiements: PaiementReservation[]): PaiementReservation =>
  paiements.reduce((un, autre) => (moment(autre) > moment(un) ? autre : un));

/** "12,5 %", the way the conditions write it: with a plain space. */
export const pourcentage = ({ pct }: RegleAnnulation): string => `${String(pct).replace(".", ",")} %`;
