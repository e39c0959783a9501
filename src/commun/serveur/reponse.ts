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

/** Why something can't be had, for the traveller. `refus` is said of a refusal that gives no reason. */
export const raisonEchec = (
  reponse: ReponseApi | null,
  refus: string,
  injoignable: string = SANS_RESEAU,
): string => reponse?.message || (enPanne(reponse) ? injoignable : refus);
