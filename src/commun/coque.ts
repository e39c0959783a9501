import type { ouvrirCarte } from "./carte.ts";
import type { bouton, el, vider } from "./elements.ts";
import type { menerAuChamp, occuper } from "./formulaires/bloc-envoi.ts";
import type { champEtiquete, saisie } from "./formulaires/champ.ts";
import type { dire, effacerSurPlace } from "./formulaires/erreurs.ts";
import type { surBlanc } from "./images.ts";
import type { ouvrirModale } from "./modale.ts";
import type { Lecture } from "./remplir.ts";
import type { ResumeEtablissement } from "./serveur/etablissement.ts";
import type { ReponseApi } from "./serveur/reponse.ts";
import type { envoyerUneFois } from "./une-fois.ts";

export type Methode = "GET" | "POST" | "PUT" | "DELETE";

/** Tabs of the bar at the bottom of the screen. */
export type Onglet = "accueil" | "explorer" | "favoris" | "sejours" | "compte";

/** Background of a screen: white to discover; sand, with white panels, to manage a booking or a stay. */
export type Sol = "blanc" | "sable";

/** Icons that `Outils.icone` can draw. */
export type NomIcone =
  | "accueil"
  | "loupe"
  | "pin"
  | "calendrier"
  | "personnes"
  | "cible"
  | "coeur"
  | "retour"
  | "lit"
  | "telephone"
  | "boussole"
  | "calendrierCoche"
  | "client"
  | "radio";

/** A request of the traveller that failed, for `annoncerManque`. */
export interface Manque {
  titre: string;
  raison: string;
  /** Screen where the traveller can try again, and label of the button that opens it. */
  adresse: string;
  retour: string;
  /** Runs before `adresse` opens, to choose what that screen shows. */
  preparer?: () => void;
  /** Runs when the traveller closes the window: they have then read the message. */
  lu?: () => void;
}

/** Functions of `client-app` that the traveller's other scripts borrow through `outils()`. */
export interface Outils {
  /** Calls the server. Rejects if no answer comes: a refusal is an answer, whatever its HTTP status. */
  appeler(
    methode: Methode,
    route: string,
    corps?: object | null,
    entetes?: Readonly<Record<string, string>> | null,
    abandon?: AbortSignal,
  ): Promise<ReponseApi>;
  el: typeof el;
  bouton: typeof bouton;
  vider: typeof vider;
  icone(nom: NomIcone, taille?: number, plein?: boolean): SVGSVGElement;
  /** Draws the top bar of a screen that `page` has started. */
  entete(titre?: string | null, retour?: string | null): HTMLElement;
  /** Starts a screen above the application's navigation bar, and returns the section to fill. */
  page(actif: Onglet, sol?: Sol): HTMLElement;
  carteEtablissement(
    etablissement: ResumeEtablissement,
    position: number,
    distance?: string | null,
  ): HTMLElement;
  boutonFavori(etablissement: { code: string; nom: string }, classe?: string): HTMLButtonElement;
  montant(somme: number): string;
  /** Result of `racineServeur`: the start of the addresses of pictures. */
  serveur: string | null;
  /** Opens an address. If it is the one shown, draws its screen again. */
  aller(adresse: string): void;
  /** Returns whether a session is open; if none is, opens the sign-in screen. */
  exigerConnexion(retour?: string, motif?: string): boolean;
  dateCourte(iso: string | null | undefined): string;
  /** 24 random hexadecimal digits, from `crypto`. */
  hasard(): string;
  connecte(): boolean;
  /** Uploads a picture without changing it. */
  envoyerFichier(route: string, blob: Blob): Promise<ReponseApi>;
  surBlanc: typeof surBlanc;
  ouvrirCarte: typeof ouvrirCarte;
  ouvrirModale: typeof ouvrirModale;
  envoyerUneFois: typeof envoyerUneFois;
  remplir<T>(zone: HTMLElement, lecture: Lecture<T>): void;
  /** Helpers for forms, from `formulaires/`. */
  saisie: typeof saisie;
  champEtiquete: typeof champEtiquete;
  dire: typeof dire;
  occuper: typeof occuper;
  effacerSurPlace: typeof effacerSurPlace;
  menerAuChamp: typeof menerAuChamp;
  /**
   * Opens a window about a request that failed after the traveller left its screen, with a button that leads back
   * there. Returns the function that closes the window.
   * null: no window opens, since the traveller is signing in to return to that screen. The screen must then say what
   * failed.
   */
  annoncerManque(manque: Manque): (() => void) | null;
  /**
   * Runs `action` once `zone` is on the page. If `zone` is in a hidden copy that the refresh drops, `action` never
   * runs. Use it for variables that must change together with the screen.
   */
  quandMontre(zone: Element, action: () => void): void;
  /** Draws the shown screen again with fresh data. Call it when something has changed on the server. */
  rafraichir(): void;
  /** Updates the traveller's name on the screens, after they have corrected it. */
  renommer(nom: string): void;
  /**
   * Remembers that the traveller has seen these stays. Call this function wherever a page shows a stay: the stay is
   * then never mistaken for a new booking whose answer was lost.
   */
  noterSejoursVus(...references: readonly string[]): void;
  /** A number that changes when someone else signs in on this phone, not when a session ends. */
  voyageur(): number;
}

/**
 * Functions lent by `client-app`, or null until it has loaded. Call it each time you need them: don't keep the result.
 */
export const outilsPresents = (): Outils | null => window.QUORVEL_APP_CLIENT?.outils ?? null;

/**
 * Like `outilsPresents`, but throws if `client-app` hasn't loaded. For code that only `client-app` starts, such as the
 * pages of "Mon espace".
 */
export function outils(): Outils {
  const presents = outilsPresents();
  if (!presents) throw new Error("client-app absent");
  return presents;
}
