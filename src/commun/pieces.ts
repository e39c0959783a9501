import { bouton } from "./elements.ts";
import { attendre } from "./reseau.ts";

/**
 * Loads again the scripts and style sheets that a poor network has lost: the browser doesn't do it. Any script may be
 * lost, so several of them contain this file. The first to run does the work for the page.
 */
declare global {
  interface Window {
    /** How many scripts and style sheets are still awaited. The first load of the page counts as one. */
    QUORVEL_PIECES?: { attendues: number };
  }
}

export type ObjetPublie = keyof Window & `QUORVEL_${string}`;
type Piece = HTMLScriptElement | HTMLLinkElement;

/** Milliseconds to wait before each new try. */
const DELAIS = [500, 2500];
/** Milliseconds after which a load counts as failed: a silent network reports no error. */
export const PATIENCE = 30_000;

/**
 * Event sent on `document` after the first load of the page, then each time that a lost script or style sheet has come
 * or is given up.
 */
const REGLEE = "quorvel-piece";

/** Adds the number of the try to an address. Otherwise the web view may take the faulty answer from its cache again. */
export function autreAdresse(adresse: string, cle: "essai" | "relance", rang: number): string {
  const autre = new URL(adresse, document.baseURI);
  if (rang > 0) autre.searchParams.set(cle, String(rang));
  return autre.href;
}

/** Tries twice more after a failure, each time a little later. */
async function reessayer(essayer: (relance: number) => Promise<boolean>): Promise<boolean> {
  for (const [rang, delai] of DELAIS.entries()) {
    await attendre(delai);
    if (await essayer(rang + 1)) return true;
  }
  return false;
}

/** Tries up to three times, each time a little later. */
export const tenter = async (essayer: (relance: number) => Promise<boolean>): Promise<boolean> =>
  (await essayer(0)) || reessayer(essayer);

/**
 * Whether a script has run: the build makes each script mark its own element (`data-lu`). The sign-in page of a public
 * Wi-Fi, which may come instead, marks nothing.
 */
const aCommence = (script: HTMLScriptElement): boolean => "lu" in script.dataset;

function aDesRegles({ sheet }: HTMLLinkElement): boolean {
  try {
    return Boolean(sheet?.cssRules.length);
  } catch {
    // `cssRules` throws for an address that never answered.
    return false;
  }
}

export const estVenue = (piece: Piece): boolean =>
  piece instanceof HTMLScriptElement ? aCommence(piece) : aDesRegles(piece);

/**
 * Waits for a script or a style sheet, and returns whether it has come. A public Wi-Fi may send its sign-in page
 * instead, which also "loads": `estLa` checks. If it hasn't come, its element is removed.
 */
export function recevoir(element: Piece, estLa: () => boolean): Promise<boolean> {
  return new Promise((fait) => {
    const regler = (venue: boolean) => {
      if (!venue) element.remove();
      fait(venue);
    };
    element.addEventListener("load", () => regler(estLa()));
    element.addEventListener("error", () => regler(false));
    if (!element.isConnected) document.head.append(element);
  });
}

function copier(piece: Piece, relance: number): Piece {
  if (piece instanceof HTMLScriptElement) {
    const src = autreAdresse(piece.src, "relance", relance);
    return Object.assign(document.createElement("script"), { src });
  }
  const href = autreAdresse(piece.href, "relance", relance);
  return Object.assign(document.createElement("link"), { rel: "stylesheet", href });
}

const redemander = (perdue: Piece): Promise<boolean> =>
  reessayer(async (relance) => {
    const neuve = copier(perdue, relance);
    // Puts the new element where the lost one stands: the order of the style sheets decides which rule wins.
    perdue.after(neuve);
    const venue = await recevoir(neuve, () => estVenue(neuve));
    if (venue) perdue.remove();
    // Makes the scripts measure again what they measured without this style sheet.
    if (venue && neuve instanceof HTMLLinkElement) dispatchEvent(new Event("resize"));
    return venue;
  });

/** Shows the error message written in the page, if the application still hasn't started. */
function direPanne(): void {
  const panne = document.querySelector('[data-ecran="catalogue"]:not([data-application]) #panne');
  if (!panne) return;
  const recharger = () => location.reload();
  panne.classList.add("dite");
  // Replaces the link, which is for phones without scripts and would lose the address.
  panne.querySelector("a")?.replaceWith(bouton("Réessayer", "demarrage-bouton principal", recharger));
  // Reloads when the network returns, unless the application has started meanwhile and removed the message.
  addEventListener("online", () => panne.isConnected && recharger());
}

/** Loads again whatever the page has lost. Several scripts call it as they start; only the first call counts. */
export function veillerSurLesPieces(): void {
  if (window.QUORVEL_PIECES) return;
  const pieces = { attendues: 1 };
  window.QUORVEL_PIECES = pieces;
  const regler = () => {
    pieces.attendues--;
    document.dispatchEvent(new Event(REGLEE));
    if (pieces.attendues === 0) direPanne();
  };
  // By then, each script and style sheet has come or failed.
  document.addEventListener("DOMContentLoaded", () => {
    const toutes = document.querySelectorAll<Piece>('script[defer], link[rel="stylesheet"]:not([disabled])');
    for (const piece of toutes) {
      if (estVenue(piece)) continue;
      pieces.attendues++;
      void Promise.race([redemander(piece), attendre(PATIENCE)]).then(regler);
    }
    regler();
  });
}

/**
 * Calls `suite` once: with true when the scripts that publish these objects have loaded, with false if one has failed
 * for good.
 */
export function quandVenus(noms: readonly ObjetPublie[], suite: (venus: boolean) => void): void {
  const regarder = () => {
    const venus = noms.every((nom) => nom in window);
    if (!venus && window.QUORVEL_PIECES?.attendues) return;
    document.removeEventListener(REGLEE, regarder);
    suite(venus);
  };
  document.addEventListener(REGLEE, regarder);
  regarder();
}
