import type { IncomingMessage, ServerResponse } from "node:http";
import { type Objet, objet } from "../src/commun/lecture.ts";
import type { Contrat } from "./contrat.ts";
import type { Compte, Monde } from "./monde.ts";

/** A route as the contract names it, such as "PUT clients/moi/favoris/{code}". Tests use the same names. */
export type NomRoute = keyof Contrat;

type Champ<N extends NomRoute> = Contrat[N] extends { demande: infer D } ? Extract<keyof D, string> : never;

/** The JSON body that a route receives. Its values still have to be checked. */
export type Corps<N extends NomRoute> = { readonly [champ in Champ<N>]?: unknown };

/** A record as the server sends it: null stands for what it doesn't know. */
export type Envoye<R> = { [champ in keyof R]: Envoye<R[champ]> | null };

/** What a route answers in `data` when it accepts. */
export type Donnees<N extends NomRoute> = Envoye<Contrat[N]["reponse"]>;

/** What any route may answer in `data` when it refuses. */
type Refus = Extract<Contrat[NomRoute], { refus: object }>["refus"];

/** What the server knows of any request. */
export interface Appel {
  monde: Monde;
  /** Values of the `{…}` parts of the route, decoded. */
  parametres: Readonly<Record<string, string>>;
  /** The body as it came, for the uploads. */
  brut: Buffer;
  jeton: string | null;
  compte: Compte | null;
  /** The server's clock, which tests set. */
  maintenant: Date;
}

export interface Demande<N extends NomRoute> extends Appel {
  requete: { get(parametre: Champ<N>): string | null };
  /** Empty object: there is no body, or it can't be read. */
  corps: Corps<N>;
}

export interface Reponse {
  http: number;
  success: boolean;
  data?: unknown;
  message?: string;
}

interface Acceptee<Data> {
  http: number;
  success: true;
  data: Data;
}

export interface Refusee {
  http: number;
  success: false;
  message: string;
}

/** A function that answers a route as the contract says. `Plus`: what the request holds besides. */
export type Gestionnaire<N extends NomRoute, Plus = unknown> = (
  demande: Demande<N> & Plus,
) => Acceptee<Donnees<N>> | Refusee;

export interface Route {
  nom: NomRoute;
  methode: string;
  motif: RegExp;
  /** Names of the `{…}` parts. */
  noms: string[];
  traiter(demande: Appel & { requete: URLSearchParams; corps: Objet }): Reponse;
}

/** `NoInfer` makes the compiler compare `data` with the contract of the route. */
export const accepter = <Data>(data: NoInfer<Data>): Acceptee<Data> => ({ http: 200, success: true, data });

export const refuser = (http: number, message: string, data?: Refus): Refusee => ({
  http,
  success: false,
  message,
  ...(data === undefined ? {} : { data }),
});

/** Declares a route: `route("GET catalogue/etablissements/{code}", …)`. */
export function route<N extends NomRoute>(nom: N, traiter: Gestionnaire<N>): Route {
  const [methode = "", chemin = ""] = nom.split(" ");
  const noms = Array.from(chemin.matchAll(/\{(\w+)\}/g), ([, nom = ""]) => nom);
  return {
    nom,
    methode,
    noms,
    motif: new RegExp(`^${chemin.replace(/\{\w+\}/g, "([^/]+)")}$`),
    traiter,
  };
}

/** Declares a route that needs a signed-in traveller: without a valid token, it answers 401. */
export function privee<N extends NomRoute>(nom: N, traiter: Gestionnaire<N, { compte: Compte }>): Route {
  return route(nom, (demande) =>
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

/** Reads a JSON record; anything else becomes an empty record. */
export function lireJson(brut: Buffer): Objet {
  try {
    return objet(JSON.parse(brut.toString("utf8")));
  } catch {
    return objet(null);
  }
}

/** Lets pages of any origin call the server, with the methods and headers that the application uses. */
export function entetesOuverts(reponse: ServerResponse): void {
  reponse.setHeader("Access-Control-Allow-Origin", "*");
  reponse.setHeader("Access-Control-Allow-Methods", "GET, POST, PUT, DELETE");
  reponse.setHeader("Access-Control-Allow-Headers", "Authorization, Content-Type, Accept, Idempotency-Key");
  reponse.setHeader("Access-Control-Max-Age", "600");
}
