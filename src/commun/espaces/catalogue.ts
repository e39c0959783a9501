import type { NomIcone } from "../icones-metier.ts";
import type { IdEspace, IdModule } from "./cles.ts";

/**
 * The records of the workspaces' catalogue. They can be written: the kitchen, the stock, the housekeeping and the
 * maintenance put their own records into the lists and tiles, the traveller's application the account's into the
 * profile.
 */
export interface Catalogue {
  /** What a confirmed action answers when nothing on the phone carries it out. */
  messageAttente: string;
  /** The action labels that only open a sheet to read; any other changes something, and is confirmed first. */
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

/** A module's `type` says how its screen is drawn. */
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
  /** For the elements that have none of their own. */
  actions?: string[];
  /** Offers a search field above the list. */
  recherche?: true;
  /** The space's own pages compute the list. */
  calcule?: true;
  champs?: Champ[];
  action?: string;
}

interface ModuleFormulaire {
  type: "formulaire";
  champs: Champ[];
  /** Label of the submit button. */
  action: string;
  /** Hands the form to the online booking. */
  presentation?: "recherche-sejour";
  /** Shows a booking reference and its QR code in the summary. */
  reference?: "reservation";
}

/** A summary value, found by its label. */
export interface Tuile {
  libelle: string;
  /** As displayed, with ordinary spaces: "24", "50 %", "480 000 FCFA", "Ouverte". */
  valeur: string;
}

/** "attente" to be handled, "neutre" closed or informative, "actif" in progress, "alerte" shortage or unpaid, "ok" done. */
export type Ton = "attente" | "neutre" | "actif" | "alerte" | "ok";

/** A line of a list, found by its title. */
export interface ElementListe {
  titre: string;
  sous: string;
  etat: string;
  ton: Ton;
  /** Take the place of the module's, even when empty. */
  actions?: string[];
  image?: string;
  prix?: string;
  /** The record that this line shows, in the model of its space. */
  ref?: string;
  stock?: string;
  categorie?: string;
  /** Shown in windows only, before the title. */
  reference?: string;
  plat?: string;
  fiche?: LigneFiche[];
}

/** A row of a sheet to read: label, value. */
export type LigneFiche = [libelle: string, valeur: string];

/** A field of a form or of the profile, found by its name. */
export type Champ = { nom: string; valeur?: string } & (
  | { type: "texte" | "zone" | "date" | "nombre" | "tel" | "email" }
  | { type: "choix"; options: string[] }
);

export interface TicketCuisine {
  /** The place, " · " and the reference of the order. */
  ref: string;
  plats: string[];
  etat: EtapeCuisine;
}

export type EtapeCuisine =
  "EN_ATTENTE" | "EN_PREPARATION" | "CONTROLE_QUALITE" | "PRETE" | "SERVIE" | "RUPTURE";
