import type { IncomingMessage, ServerResponse } from "node:http";
import type { Compte, Monde } from "./monde.ts";

export interface Demande {
  monde: Monde;
  /** The parts of the route that stand between braces, decoded. */
  parametres: Readonly<Record<string, string>>;
  requete: URLSearchParams;
  /** The JSON body, or an empty record. */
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
  /** The pattern as it was written: the name that tests give it. */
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

/** `route("GET", "catalogue/etablissements/{code}", …)` */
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

/** A route of the signed-in traveller: refused without a valid token. */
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

/** Cross-origin rules: any page may call, but only with what the application really sends. */
export function entetesOuverts(reponse: ServerResponse): void {
  reponse.setHeader("Access-Control-Allow-Origin", "*");
  reponse.setHeader("Access-Control-Allow-Methods", "GET, POST, PUT, DELETE");
  reponse.setHeader("Access-Control-Allow-Headers", "Authorization, Content-Type, Accept, Idempotency-Key");
  reponse.setHeader("Access-Control-Max-Age", "600");
}
