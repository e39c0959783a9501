import { randomBytes } from "node:crypto";
import type { CommandePassee } from "./commandes.ts";
import { type FicheServeur, semerCatalogue } from "./graine/catalogue.ts";
import { semerComptes } from "./graine/comptes.ts";
import { semerFidelite } from "./graine/fidelite.ts";
import { type PortailSeme, semerPortail } from "./graine/portail/index.ts";
import { type RestaurantServeur, semerRestaurants } from "./graine/restaurants.ts";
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
interface CodeEmis {
  id: string;
  /** The traveller's account. */
  compte: string;
  code: string;
  etablissement: string;
  reference: string;
  /** In milliseconds. */
  expire: number;
}

/** A phone, as it presents itself at the sign-in. */
export interface Appareil {
  identifiant: string;
  libelle: string;
  plateforme: string;
  version_app: string;
  /** Where its notifications are sent. */
  push?: { jeton: string; fournisseur: string };
}

/** All that the server knows, in memory: it starts anew with the server. */
export interface Monde {
  etablissements: Map<string, FicheServeur>;
  portail: PortailSeme;
  comptes: Map<string, Compte>;
  /** Session token to account id. */
  jetons: Map<string, string>;
  /** The phone of each session, by its token. */
  appareils: Map<string, Appareil>;
  /** Reservations by reference, oldest first. */
  reservations: Map<string, Reservation>;
  /** Identity document, personal information and pictures, by traveller. */
  profils: Map<string, ProfilServeur>;
  /** How each establishment is paid. */
  caisses: Map<string, Caisse>;
  codes: CodeEmis[];
  /** Those that take orders, by the code of their establishment. */
  restaurants: Map<string, RestaurantServeur>;
  /** Restaurant orders, in the order they came. */
  commandes: CommandePassee[];
  /** Loyalty accounts, by traveller. */
  fidelite: Map<string, CompteFidelite[]>;
  /** Answers that an establishment's assistant may still give; a full credit where none is noted. */
  creditsIa: Map<string, number>;
  /** Idempotency memory: key, token and route to the first success. */
  reponses: Map<string, object>;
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
