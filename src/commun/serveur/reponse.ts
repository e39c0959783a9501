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
