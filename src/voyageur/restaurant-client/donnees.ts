import { liste, nombre, objet, parmi, texte, textes } from "../../commun/lecture.ts";

export const routeRestaurant = (code: string): string => `clients/moi/restaurant/${encodeURIComponent(code)}`;

/** An establishment whose restaurant takes orders from the application. */
export interface EtablissementRestaurant {
  code: string;
  nom: string;
  /** Path on the server, or empty. */
  photo: string;
  /** Room where the traveller now stays in this establishment. Empty: they have none. */
  chambre: string;
  commune: string;
}

export interface PlatCarte {
  /** Sent back to the server exactly as received. */
  id: string | number;
  nom: string;
  /** Whole francs CFA. */
  prix: number;
  /** Category of the menu. A dish of an unknown category isn't shown. */
  categorie: string;
  /** Path on the server, or empty. */
  image: string;
  /** Whether the dish can be ordered: false if the server leaves this field out. */
  disponible: boolean;
}

export type FormeTable = "ronde" | "carree" | "L" | "rectangle";

export type StatutTable = "libre" | "occupee" | "reservee";

/**
 * A table of the dining room. `x`, `y`: its top left corner. With its chairs, a table is up to 180 wide and 160 high.
 */
export interface TablePlan {
  numero: string;
  places: number;
  zone: string;
  /** A `StatutTable`, or a status that this application is too old to know. */
  statut: string;
  forme: FormeTable;
  x: number;
  y: number;
}

export interface ModesService {
  /** Room of the traveller's current stay, or empty. */
  chambre: string;
  /** Numbers of the tables that can be chosen on the plan. */
  tables: string[];
  /** null: the server sent no plan, so no table can be chosen. */
  plan: TablePlan[] | null;
}

export interface CarteRestaurant {
  etablissement: { nom: string };
  plats: readonly PlatCarte[];
  /** In the order of the menu. */
  categories: string[];
  modes: ModesService;
}

export const lireEtablissements = (valeur: unknown): EtablissementRestaurant[] =>
  liste(objet(valeur).etablissements, (element) => {
    const lu = objet(element);
    return {
      code: texte(lu.code),
      nom: texte(lu.nom),
      photo: texte(lu.photo),
      chambre: texte(lu.chambre),
      commune: texte(lu.commune),
    };
  });

function lirePlat(valeur: unknown): PlatCarte {
  const lu = objet(valeur);
  return {
    id: typeof lu.id === "number" ? lu.id : texte(lu.id),
    nom: texte(lu.nom),
    prix: nombre(lu.prix) ?? 0,
    categorie: texte(lu.categorie),
    image: texte(lu.image),
    disponible: Boolean(lu.disponible),
  };
}

/** Seats of a table when the server doesn't say. */
const PLACES = 4;

function lireTable(valeur: unknown): TablePlan {
  const lu = objet(valeur);
  return {
    numero: texte(lu.numero),
    places: Math.max(0, Math.round(nombre(lu.places) ?? 0)) || PLACES,
    zone: texte(lu.zone),
    statut: texte(lu.statut) || "libre",
    forme: parmi(lu.forme, ["ronde", "carree", "L"], "rectangle"),
    x: nombre(lu.x) ?? 0,
    y: nombre(lu.y) ?? 0,
  };
}

export function lireCarte(valeur: unknown): CarteRestaurant {
  const lu = objet(valeur);
  const modes = objet(lu.modes);
  return {
    etablissement: { nom: texte(objet(lu.etablissement).nom) },
    plats: liste(lu.plats, lirePlat),
    categories: textes(lu.categories),
    modes: {
      chambre: texte(modes.chambre),
      tables: textes(modes.tables),
      plan: Array.isArray(modes.plan) ? liste(modes.plan, lireTable) : null,
    },
  };
}
