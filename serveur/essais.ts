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

/** Trouble that a test gives a route. After `fois` requests, the route works normally again. */
export interface Perturbation {
  /** Time before the answer, in milliseconds, or a promise to wait for. */
  delai?: number | Promise<void>;
  /** "muet": no answer ever; "coupe": the request is carried out, then the connection is cut. */
  reseau?: "muet" | "coupe";
  /** Answer sent in place of the route's own. */
  reponse?: Reponse;
  /** Body sent as it is, without the usual JSON envelope, and its status. */
  brut?: { http: number; type: string; corps: string };
  fois?: number;
}
