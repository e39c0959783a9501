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

/** Amounts offered as buttons: label and sum. */
export function montantsRapides(reste: number): [string, number][] {
  const offerts: [string, number][] = [
    ["Tout le reste", reste],
    ["Moitié", moitie(reste)],
  ];
  return offerts.filter(([, somme]) => somme >= MINIMUM);
}

/** Reads a typed amount: "150.000" is 150 000. Returns 0 if the text doesn't begin with a number. */
export const montantTape = (texte: string): number =>
  Number.parseInt(texte.replace(/\.(?=(\d{3})+(?!\d))/g, ""), 10) || 0;

/** Something missing before a payment can be declared, and the message that asks for it. */
interface Obstacle {
  attendu: "conditions" | "numero" | "montant";
  message: string;
}

export const memeNumero = (un: string, autre: string): boolean => chiffres(un) === chiffres(autre);

/** Returns the recorded number, or an empty text if the field shows another one that isn't recorded yet. */
export const numeroPayeur = (
  { numero_paiement, numero_fige }: DetailReservation,
  { numero }: SaisiePaiement,
): string => (numero === null || numero_fige || memeNumero(numero, numero_paiement) ? numero_paiement : "");

/** Whether something is typed in the payment form. */
export const aDeclarer = ({ montant, reference }: SaisiePaiement): boolean => Boolean(montant || reference);

/** Returns the first thing missing, in the order of the steps. null: the payment can be declared. */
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

/** Payments of this amount. Their reference can't identify them: the server may rewrite it. */
export const pareils = ({ paiements }: DetailReservation, somme: number): PaiementReservation[] =>
  paiements.filter((declare) => declare.montant === somme);

const moment = ({ le }: PaiementReservation): string => le || "~";

/**
 * Returns the payment declared last. A payment without a time is the newest: `declarer` adds it before the server's
 * list is read again.
 */
export const dernier = (paiements: PaiementReservation[]): PaiementReservation =>
  paiements.reduce((un, autre) => (moment(autre) > moment(un) ? autre : un));

/** "12,5 %", the way the conditions write it: with a plain space. */
export const pourcentage = ({ pct }: RegleAnnulation): string => `${String(pct).replace(".", ",")} %`;
