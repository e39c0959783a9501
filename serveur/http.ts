import type { IncomingMessage, ServerResponse } from "node:http";
import type { Compte, Monde } from "./monde.ts";

export interface Demande {
  monde: Monde;
  /** Values of the `{…}` parts of the route, decoded. */
  parametres: Readonly<Record<string, string>>;
  requete: URLSearchParams;
  /** The JSON body. Empty object: there is none, or it can't be read. */
  corps: Readonly<Record<string, unknown>>;
  /** The body as it came, for the uploads. */
  brut: Buffer;
  jeton: string | null;
  compte: Compte | null;
  /** The server's clock, which tests set. */
  maintenant: Date;
}

export interface Reponse {
  http: number;
  success: boolean;
  data?: unknown;
  message?: string;
}

type Gestionnaire = (demande: Demande) => Reponse;

export interface Route {
  methode: string;
  motif: RegExp;
  noms: string[];
  /** The route as written, such as `clients/moi/favoris/{code}`. Tests use this text as the route's name. */
  chemin: string;
  traiter: Gestionnaire;
}

export const accepter = (data: unknown = {}): Reponse => ({ http: 200, success: true, data });

export const refuser = (http: number, message: string, data?: unknown): Reponse => ({
  http,
  success: false,
  message,
  ...(data === undefined ? {} : { data }),
});

/** Declares a route: `route("GET", "catalogue/etablissements/{code}", …)`. */
export function route(methode: string, chemin: string, traiter: Gestionnaire): Route {
  const noms = Array.from(chemin.matchAll(/\{(\w+)\}/g), ([, nom = ""]) => nom);
  return {
    methode,
    chemin,
    noms,
    motif: new RegExp(`^${chemin.replace(/\{\w+\}/g, "([^/]+)")}$`),
    traiter,
  };
}

/** Declares a route that needs a signed-in traveller: without a valid token, it answers 401. */
export function privee(
  methode: string,
  chemin: string,
  traiter: (demande: Demande & { compte: Compte }) => Reponse,
): Route {
  return route(methode, chemin, (demande) =>
    demande.compte
      ? traiter({ ...demande, compte: demande.compte })
      : refuser(401, "Votre session a expiré : reconnectez-vous."),
  );
}

export async function lireCorps(requete: IncomingMessage): Promise<Buffer> {
  const morceaux: Buffer[] = [];
  for await (const morceau of requete) morceaux.push(morceau);
  return Buffer.concat(morceaux);
}

export function lireJson(brut: Buffer): Readonly<Record<string, unknown>> {
  try {
    const lu: unknown = JSON.parse(brut.toString("utf8"));
    return typeof lu === "object" && lu !== null ? { ...lu } : {};
  } catch {
    return {};
  }
}

/** Lets pages of any origin call the server, with the methods and headers that the application uses. */
export function entetesOuverts(reponse: ServerResponse): void {
  reponse.setHeader("Access-Control-Allow-Origin", "*");
  reponse.setHeader("Access-Control-Allow-Methods", "GET, POST, PUT, DELETE");
  reponse.setHeader("Access-Control-Allow-Headers", "Authorization, Content-Type, Accept, Idempotency-Key");
  reponse.setHeader("Access-Control-Max-Age", "600");
}
