import { SANS_RESEAU } from "../textes.ts";

/** What every call to the server answers; `data` is read by the record's own reader. */
export interface ReponseApi {
  success: boolean;
  data?: unknown;
  /** A sentence for the traveller, mostly on a refusal. */
  message?: string;
  /** The HTTP status (an image upload does not give it). */
  http?: number;
  /** It can't be read: what was asked may have been done. */
  illisible?: true;
}

/**
 * Whether the server itself has failed; null is no reply at all. It has then refused nothing, and hasn't said that there
 * is nothing: what was asked for is to be asked for again.
 */
export const enPanne = (reponse: ReponseApi | null): boolean =>
  !reponse || reponse.illisible === true || (reponse.http ?? 0) >= 500;

/** What is said when the server itself gives no reason. */
export interface Raisons {
  /** No answer has come. */
  injoignable?: string;
  /** It can't be had, whether the server has failed or refused. */
  indisponible?: string;
  /** Words for a refusal alone, as "refusée" or "introuvable": a server that fails has said no such thing. */
  refus?: string;
}

/** Why something can't be had, for the traveller. */
export function raisonEchec(
  reponse: ReponseApi | null,
  { injoignable = SANS_RESEAU, indisponible = injoignable, refus = indisponible }: Raisons,
): string {
  if (!reponse) return injoignable;
  return reponse.message || (enPanne(reponse) ? indisponible : refus);
}
