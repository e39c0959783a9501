import { SANS_RESEAU } from "../textes.ts";

/** Any answer of the server. Read `data` with the functions of this folder. */
export interface ReponseApi {
  success: boolean;
  data?: unknown;
  /** A sentence for the traveller, mostly on a refusal. */
  message?: string;
  /** HTTP status. Absent: the answer to an uploaded picture. */
  http?: number;
  /** The answer can't be read. The request may have succeeded. */
  illisible?: true;
}

/**
 * Whether no answer came (null) or the server had a fault: asking again later may then succeed. False for a refusal.
 */
export const enPanne = (reponse: ReponseApi | null): boolean =>
  !reponse || reponse.illisible === true || (reponse.http ?? 0) >= 500;

/** Messages for a failure, when the server gives no reason itself. */
export interface Raisons {
  /** Message when no answer has come. */
  injoignable?: string;
  /** Message when the server has failed. A refusal shows it too, if `refus` is absent. */
  indisponible?: string;
  /** Message when the server has refused. Only this message may say "refusée" or "introuvable". */
  refus?: string;
}

/** Returns the message that tells the traveller why a request has failed. */
export function raisonEchec(
  reponse: ReponseApi | null,
  { injoignable = SANS_RESEAU, indisponible = injoignable, refus = indisponible }: Raisons,
): string {
  if (!reponse) return injoignable;
  return reponse.message || (enPanne(reponse) ? indisponible : refus);
}
