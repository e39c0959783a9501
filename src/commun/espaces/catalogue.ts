import type { NomIcone } from "../icones-metier.ts";
import type { IdEspace, IdModule } from "./cles.ts";

/**
 * Describes the pages and the records of all workspaces. Scripts may change it: those of the kitchen, the stock, the
 * cleaning and the repairs write their own records into it, and the traveller's application writes the account into the
 * profile.
 */
export interface Catalogue {
  /** Message shown once the user has confirmed an action that the application can't carry out. */
  messageAttente: string;
  /** Labels of the actions that only show information. They never ask for a confirmation. */
  consultations: string[];
  espaces: Espace[];
}

export interface Espace<E extends IdEspace = IdEspace> {
  id: E;
  nom: string;
  initiales: string;
  couleur: string;
  description: string;
  /** In the order of the menu. */
  modules: Module<IdModule<E>>[];
}

/** A page of a workspace. `type` says how it is drawn. */
export type Module<Id extends IdModule = IdModule> = { id: Id; nom: string } & (
  | { type: "indicateurs"; tuiles: Tuile[]; actions?: string[] }
  | ModuleListe
  | ModuleFormulaire
  | { type: "cuisine"; commandes: TicketCuisine[] }
  | { type: "absent"; texte: string }
  | { type: "service"; icone: NomIcone; texte: string }
  | { type: "profil"; champs: Champ[] }
  | { type: "historique" }
);

interface ModuleListe {
  type: "liste";
  elements: ElementListe[];
  /** Actions of the elements that have no `actions` of their own. */
  actions?: string[];
  /** Offers a search field above the list. */
  recherche?: true;
  /** `elements` is empty: the workspace's own script calculates the list. */
  calcule?: true;
  champs?: Champ[];
  action?: string;
}

interface ModuleFormulaire {
  type: "formulaire";
  champs: Champ[];
  /** Label of the submit button. */
  action: string;
  /** Shows the form as the steps of an online booking. */
  presentation?: "recherche-sejour";
  /** Adds a booking's reference and its QR code to the summary. */
  reference?: "reservation";
}

/** A figure with its label. Scripts find it by this label. */
export interface Tuile {
  libelle: string;
  /** Text as shown, with ordinary spaces: "24", "50 %", "480 000 FCFA", "Ouverte". */
  valeur: string;
}

/**
 * Colour of a badge. "attente": must be handled. "neutre": closed, or only informs. "actif": in progress. "alerte":
 * missing or unpaid. "ok": done.
 */
export type Ton = "attente" | "neutre" | "actif" | "alerte" | "ok";

/** A line of a list. Scripts find it by its title. */
export interface ElementListe {
  titre: string;
  sous: string;
  etat: string;
  ton: Ton;
  /** Replaces the actions of the module; an empty list removes them. */
  actions?: string[];
  image?: string;
  prix?: string;
  /** Reference of the record that this line shows, in the data of its workspace. */
  ref?: string;
  stock?: string;
  categorie?: string;
  /** Written before the title, but only in windows. */
  reference?: string;
  plat?: string;
  fiche?: LigneFiche[];
}

export type LigneFiche = [libelle: string, valeur: string];

/** A field of a form or of the profile. Scripts find it by its name. */
export type Champ = { nom: string; valeur?: string } & (
  | { type: "texte" | "zone" | "date" | "nombre" | "tel" | "email" }
  | { type: "choix"; options: string[] }
);

export interface TicketCuisine {
  /** Where the order is served, " · ", then its reference. */
  ref: string;
  plats: string[];
  etat: EtapeCuisine;
}

export type EtapeCuisine =
  "EN_ATTENTE" | "EN_PREPARATION" | "CONTROLE_QUALITE" | "PRETE" | "SERVIE" | "RUPTURE";
