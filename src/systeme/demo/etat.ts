import { pourVoyageur } from "../../commun/configuration.ts";
import type { Catalogue } from "../../commun/espaces/catalogue.ts";
import type { SectionMenu } from "../../commun/espaces/contexte.ts";
import type { CodeRole } from "../../commun/espaces/droits.ts";
import { Retour } from "../../commun/espaces/retour.ts";
import type { Visite } from "../../commun/vivant.ts";
import type {} from "../../donnees/demo-donnees/publie.ts";
import type { ResultatDecision } from "../../espaces/reception/tableau-reception/modele/decision.ts";
import type {} from "../../voyageur/config/index.ts";
import type { Acces, Consultation } from "./cadre/acces.ts";

export const VERSION = "0.19.0";

/** In the traveller's application, rather than in the demonstration: it changes wordings, and the pages drawn here. */
export const APP_CLIENT = pourVoyageur();

/** What the engine holds for the life of the page. */
export const etat: {
  /** The address last drawn. */
  routeAffichee: string | null;
  /** The visit of the page shown, after those of the pages that have led to it. */
  visites: Visite[];
  /** In whose name everything is shown and done. */
  profilActif: CodeRole | null;
  /** What the profile may do with the page shown. */
  accesCourant: Acces;
  consultationCourante: Consultation | null;
  /** Where the manager comes back to from a page of another space. */
  retourGerant: Consultation | null;
  /** Told once by the choice of a space. */
  messageProfil: string | null;
  /** The sections that the client's dashboard offers in the drawer. */
  menuTableau: readonly SectionMenu[] | null;
  /** What had the focus before the window shown. */
  dernierFocus: Element | null;
  /** The start screen, while it is open, and its keys. */
  demarrage: { noeud: HTMLElement; clavier: (evenement: KeyboardEvent) => void } | null;
  /** The wallpaper by the name of its picture. */
  fondActif: string | null;
  /** The result of the manager's last decision on a reservation, shown after the next drawing. */
  resultatResaG: ResultatDecision | null;
  /** The manager's supply requests come back after the next drawing. */
  stockGerantARouvrir: boolean;
  /** Of the last operation on a supply request, for the stock's dashboard. */
  readonly retourStock: Retour;
  /** Of the manager's last request, for the window that comes back after it. */
  readonly retourStockGerant: Retour;
} = {
  routeAffichee: null,
  visites: [],
  profilActif: null,
  accesCourant: { mode: "normal" },
  consultationCourante: null,
  retourGerant: null,
  messageProfil: null,
  menuTableau: null,
  dernierFocus: null,
  demarrage: null,
  fondActif: null,
  resultatResaG: null,
  stockGerantARouvrir: false,
  retourStock: new Retour(),
  retourStockGerant: new Retour(),
};

/** The one thing that the engine can't do without. */
export function catalogue(): Catalogue {
  const { QUORVEL_DEMO } = window;
  if (!QUORVEL_DEMO) throw new Error("Le catalogue des espaces n’est pas chargé.");
  return QUORVEL_DEMO;
}
