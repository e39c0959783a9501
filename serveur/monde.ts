import { randomBytes, scryptSync, timingSafeEqual } from "node:crypto";
import { type FicheServeur, semerCatalogue } from "./graine/catalogue.ts";
import { semerComptes } from "./graine/comptes.ts";
import { semerCaisses, semerSejours } from "./graine/sejours.ts";
import type { Reservation } from "./reservations.ts";
import type { CompteFidelite } from "./routes/fidelite.ts";
import type { ProfilServeur } from "./routes/profil.ts";
import type { Caisse } from "./sejours/caisse.ts";

export interface Compte {
  id: string;
  nom_complet: string;
  telephone: string | null;
  email: string | null;
  statut: string;
  inscription: string;
  motDePasse: string;
  /** Codes of the favourite establishments, newest first. */
  favoris: string[];
}

/** A code that a cash desk sent to a traveller. */
export interface CodeEmis {
  id: string;
  /** The traveller's account. */
  compte: string;
  code: string;
  etablissement: string;
  reference: string;
  /** In milliseconds. */
  expire: number;
}

/** All that the server knows, in memory: it starts anew with the server. */
export interface Monde {
  etablissements: Map<string, FicheServeur>;
  comptes: Map<string, Compte>;
  /** Session token to account id. */
  jetons: Map<string, string>;
  /** Reservations by reference, oldest first. */
  reservations: Map<string, Reservation>;
  /** Identity document, personal information and pictures, by traveller. */
  profils: Map<string, ProfilServeur>;
  /** How each establishment is paid. */
  caisses: Map<string, Caisse>;
  codes: CodeEmis[];
  /** Loyalty accounts, by traveller. */
  fidelite: Map<string, CompteFidelite[]>;
  /** Answers that an establishment's assistant may still give; a full credit where none is noted. */
  creditsIa: Map<string, number>;
  /** Idempotency memory: key, token and route to the first success. */
  reponses: Map<string, object>;
}

export function creerMonde(): Monde {
  const monde: Monde = {
    etablissements: new Map(semerCatalogue().map((fiche) => [fiche.code, fiche])),
    comptes: new Map(),
    jetons: new Map(),
    reservations: new Map(),
    profils: new Map(),
    caisses: new Map(),
    codes: [],
    fidelite: new Map(),
    creditsIa: new Map(),
    reponses: new Map(),
  };
  semerComptes(monde);
  semerCaisses(monde);
  const [voyageur = ""] = monde.comptes.keys();
  semerSejours(monde, voyageur, new Date());
  return monde;
}

export function hacher(motDePasse: string): string {
  const sel = randomBytes(16).toString("hex");
  return `${sel}:${scryptSync(motDePasse, sel, 32).toString("hex")}`;
}

export function verifier(motDePasse: string, hache: string): boolean {
  const [sel = "", attendu = ""] = hache.split(":");
  return timingSafeEqual(scryptSync(motDePasse, sel, 32), Buffer.from(attendu, "hex"));
}

export function ouvrirSession(monde: Monde, compte: Compte): string {
  const jeton = randomBytes(24).toString("hex");
  monde.jetons.set(jeton, compte.id);
  return jeton;
}
