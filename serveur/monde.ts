import { randomBytes } from "node:crypto";
import type { CommandePassee } from "./commandes.ts";
import type { Appareil } from "./contrat.ts";
import { type FicheServeur, semerCatalogue } from "./graine/catalogue.ts";
import { semerComptes } from "./graine/comptes.ts";
import { semerFidelite } from "./graine/fidelite.ts";
import { type PortailSeme, semerPortail } from "./graine/portail/index.ts";
import { type RestaurantServeur, semerRestaurants } from "./graine/restaurants.ts";
import { semerCaisses, semerSejours } from "./graine/sejours.ts";
import type { Reponse } from "./http.ts";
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
interface CodeEmis {
  id: string;
  /** Id of the traveller's account. */
  compte: string;
  code: string;
  etablissement: string;
  reference: string;
  /** When the code expires, in milliseconds since 1970. */
  expire: number;
}

/** All the server's data. They are kept in memory only, and start from the seed. */
export interface Monde {
  etablissements: Map<string, FicheServeur>;
  portail: PortailSeme;
  comptes: Map<string, Compte>;
  /** Account ids, by session token. */
  jetons: Map<string, string>;
  /** Phones, by session token. `push`: where to send their notifications. */
  appareils: Map<string, Appareil & { push?: { jeton: string; fournisseur: string } }>;
  /** Bookings by reference. */
  reservations: Map<string, Reservation>;
  /** Identity document, personal information and pictures, by traveller. */
  profils: Map<string, ProfilServeur>;
  /** Payment accounts and cancellation rules, by establishment. */
  caisses: Map<string, Caisse>;
  codes: CodeEmis[];
  /** Restaurants that take orders, by establishment. */
  restaurants: Map<string, RestaurantServeur>;
  /** Restaurant orders: those of the seed, in no order, then each new one at the end. */
  commandes: CommandePassee[];
  /** Loyalty accounts, by traveller. */
  fidelite: Map<string, CompteFidelite[]>;
  /** Answers that an assistant may still give, by establishment. Absent: its full credit. */
  creditsIa: Map<string, number>;
  /** First success of each write that has an idempotency key, by key, account and route. */
  reponses: Map<string, Reponse>;
}

export function creerMonde(): Monde {
  const fiches = semerCatalogue();
  const monde: Monde = {
    etablissements: new Map(fiches.map((fiche) => [fiche.code, fiche])),
    portail: semerPortail(fiches.map(({ code }) => code)),
    comptes: new Map(),
    jetons: new Map(),
    appareils: new Map(),
    reservations: new Map(),
    profils: new Map(),
    caisses: new Map(),
    codes: [],
    restaurants: new Map(),
    commandes: [],
    fidelite: new Map(),
    creditsIa: new Map(),
    reponses: new Map(),
  };
  semerComptes(monde);
  semerCaisses(monde);
  const [voyageur = ""] = monde.comptes.keys();
  semerSejours(monde, voyageur, new Date());
  semerFidelite(monde, voyageur);
  semerRestaurants(monde, voyageur, new Date());
  return monde;
}

const APPAREIL: Appareil = { identifiant: "qc-local", libelle: "", plateforme: "", version_app: "" };

export function ouvrirSession(monde: Monde, compte: Compte, appareil = APPAREIL): string {
  const jeton = randomBytes(24).toString("hex");
  monde.jetons.set(jeton, compte.id);
  monde.appareils.set(jeton, { ...appareil });
  return jeton;
}
