import type { Reponse } from "./http.ts";

/** A request as it reached the server. */
export interface Trace {
  methode: string;
  /** The route with its query, as the application wrote it. */
  route: string;
  entetes: Readonly<Record<string, string | undefined>>;
  corps: unknown;
  le: number;
}

/** What a test makes of a route; once `fois` requests have met it, the route is itself again. */
export interface Perturbation {
  /** Milliseconds before the answer, or what it waits for. */
  delai?: number | Promise<void>;
  /** "muet": no answer ever; "coupe": the request is carried out, then the connection is cut. */
  reseau?: "muet" | "coupe";
  /** An answer in place of the route's own. */
  reponse?: Reponse;
  /** A body that isn't an envelope, with its status. */
  brut?: { http: number; type: string; corps: string };
  fois?: number;
}
