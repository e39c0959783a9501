import type { ouvrirCarte } from "./carte.ts";
import type { bouton, el, vider } from "./elements.ts";
import type { dire, effacerSurPlace, menerAuChamp, occuper } from "./envoi.ts";
import type { champEtiquete, saisie } from "./formulaires/champ.ts";
import type { ouvrirModale } from "./modale.ts";
import type { remplirZone } from "./remplissage.ts";
import type { ResumeEtablissement } from "./serveur/etablissement.ts";
import type { ReponseApi } from "./serveur/reponse.ts";
import type { envoyerUneFois } from "./une-fois.ts";

export type Methode = "GET" | "POST" | "PUT" | "DELETE";

/** Which tab of the bottom navigation a screen belongs to. */
export type Onglet = "accueil" | "explorer" | "favoris" | "sejours" | "compte";

/** White to discover; sand, under white panels, to manage something: a booking, a stay. */
export type Sol = "blanc" | "sable";

/** The icons that the application lends. */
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

/** Something that the traveller asked for, and that didn't get through. */
export interface Manque {
  titre: string;
  raison: string;
  /** The screen where it can be asked for again, and the button that leads there. */
  adresse: string;
  retour: string;
  /** Has that screen open on it, where it could show something else. */
  preparer?: () => void;
}

/** The tools that the traveller's other modules read at the moment they need one. */
export interface Outils {
  /** Rejected only when no reply arrives, or none in time; a refusal, whatever its status, is an answer. */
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
  /** The top bar of a public screen. */
  entete(titre?: string | null, retour?: string | null): HTMLElement;
  /** Starts a public screen and returns the section to fill. */
  page(actif: Onglet, sol?: Sol): HTMLElement;
  carteEtablissement(
    etablissement: ResumeEtablissement,
    position: number,
    distance?: string | null,
  ): HTMLElement;
  boutonFavori(etablissement: { code: string; nom: string }, classe?: string): HTMLButtonElement;
  montant(somme: number): string;
  /** Root of the server's media, or null. */
  serveur: string | null;
  /** Opens an address; the one already shown is drawn again. */
  aller(adresse: string): void;
  /** Whether a session is open; otherwise it leads to the sign-in. */
  exigerConnexion(retour?: string, motif?: string): boolean;
  dateCourte(iso: string | null | undefined): string;
  /** 24 hexadecimal digits from the cryptographic source. */
  hasard(): string;
  connecte(): boolean;
  /** Sends a picture as it is. */
  envoyerFichier(route: string, blob: Blob): Promise<ReponseApi>;
  ouvrirCarte: typeof ouvrirCarte;
  ouvrirModale: typeof ouvrirModale;
  envoyerUneFois: typeof envoyerUneFois;
  remplir: typeof remplirZone;
  /** What forms are made of, and what they show of what they send. */
  saisie: typeof saisie;
  champEtiquete: typeof champEtiquete;
  dire: typeof dire;
  occuper: typeof occuper;
  effacerSurPlace: typeof effacerSurPlace;
  menerAuChamp: typeof menerAuChamp;
  /**
   * For what fails once its screen is left: wherever the traveller is, says so, with the way back. Gives what takes it
   * back; null when it hasn't been said, and the screen is to say it after the sign-in that leads back there.
   */
  annoncerManque(manque: Manque): (() => void) | null;
  /** Runs `action` once `zone` is on the screen shown: for what a screen holds outside its elements. */
  quandMontre(zone: Element, action: () => void): void;
  /** Brings the screen shown up to date, as after a write: something has changed on the server. */
  rafraichir(): void;
  /** The account has another name from now on: every screen takes it. */
  renommer(nom: string): void;
  /** Changes when someone else signs in on this phone, not when a session ends. */
  voyageur(): number;
}

/** The application's tools, or null while it has not loaded: always asked for anew, never kept. */
export const outilsPresents = (): Outils | null => window.QUORVEL_APP_CLIENT?.outils ?? null;

/** The same for what only the application itself asks for: its screens, and the pages of the personal space. */
export function outils(): Outils {
  const presents = outilsPresents();
  if (!presents) throw new Error("L’application n’est pas chargée.");
  return presents;
}
