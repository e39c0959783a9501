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

/** True in the traveller's application, false in the staff's demonstration. */
export const APP_CLIENT = pourVoyageur();

/** Data that the engine's files share, until the page is reloaded. */
export const etat: {
  /** Address of the last page drawn. */
  routeAffichee: string | null;
  /** Visits of the pages that led to the current page, then the visit of the current page. */
  visites: Visite[];
  /** Role of the user; null: not chosen yet. */
  profilActif: CodeRole | null;
  /** Whether the user may act on the page shown, only read it, or is refused. */
  accesCourant: Acces;
  consultationCourante: Consultation | null;
  /** Page of another workspace that the manager has opened, and where they come back to. */
  retourGerant: Consultation | null;
  /** Message shown once, on the choice of a workspace. */
  messageProfil: string | null;
  /** Sections that the home page of "Mon espace" adds to the menu. */
  menuTableau: readonly SectionMenu[] | null;
  /** Element that gets the focus back when the window closes. */
  dernierFocus: Element | null;
  /** Opening screen of the demonstration while it is shown, with its keyboard listener. */
  demarrage: { noeud: HTMLElement; clavier: (evenement: KeyboardEvent) => void } | null;
  /** File name of the wallpaper; null: none. */
  fondActif: string | null;
  /** Result of the manager's last decision on a booking, shown after the next drawing. */
  resultatResaG: ResultatDecision | null;
  /** Whether the manager's window of supply requests opens again after the next drawing. */
  stockGerantARouvrir: boolean;
  /** Result of the last operation on a supply request, for the stock's dashboard. */
  readonly retourStock: Retour;
  /** Result of the manager's last supply request, shown when the window of supply requests opens again. */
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

export function catalogue(): Catalogue {
  const { QUORVEL_DEMO } = window;
  if (!QUORVEL_DEMO) throw new Error("Le catalogue des espaces n’est pas chargé.");
  return QUORVEL_DEMO;
}
