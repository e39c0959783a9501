import { bouton } from "./elements.ts";
import { attendre } from "./reseau.ts";

/**
 * The page asks for some thirty scripts and a dozen sheets. A poor network loses one while the others arrive, and the
 * browser never asks for it again: this does. Any script may be the one that is lost, so several of them bring this
 * along, and the first to run sets it going for the page.
 */
declare global {
  interface Window {
    /** How many pieces may still come, the page's own first round among them. */
    QUORVEL_PIECES?: { attendues: number };
  }
}

export type ObjetPublie = keyof Window & `QUORVEL_${string}`;
type Piece = HTMLScriptElement | HTMLLinkElement;

/** After each failure, how long before the next try. */
const DELAIS = [500, 2500];
/** A silent network never answers: after this long, whoever waits is told. */
export const PATIENCE = 30_000;

/** Told on the document each time that a piece asked for again has come, or is given up. */
const REGLEE = "quorvel-piece";

/** The web view remembers what it was given: each new try has an address of its own. */
export function autreAdresse(adresse: string, cle: "essai" | "relance", rang: number): string {
  const autre = new URL(adresse, document.baseURI);
  if (rang > 0) autre.searchParams.set(cle, String(rang));
  return autre.href;
}

/** Gives a first try that failed two more, each a little later. */
async function insister(essayer: (relance: number) => Promise<boolean>): Promise<boolean> {
  for (const [rang, delai] of DELAIS.entries()) {
    await attendre(delai);
    if (await essayer(rang + 1)) return true;
  }
  return false;
}

/** The same from the first try on. */
export const tenter = async (essayer: (relance: number) => Promise<boolean>): Promise<boolean> =>
  (await essayer(0)) || insister(essayer);

/** The build has each script mark its own element; the page that a hotspot sends in its place marks nothing. */
const aCommence = (script: HTMLScriptElement): boolean => "lu" in script.dataset;

function aDesRegles({ sheet }: HTMLLinkElement): boolean {
  try {
    return Boolean(sheet?.cssRules.length);
  } catch {
    // Those of an address that never answered can't be read.
    return false;
  }
}

export const estVenue = (piece: Piece): boolean =>
  piece instanceof HTMLScriptElement ? aCommence(piece) : aDesRegles(piece);

/**
 * Whether what an element asks for comes. The page that a hotspot sends in its place "loads" just as well: `estLa` looks
 * for what it was to bring. One that fails leaves the page.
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
  insister(async (relance) => {
    const neuve = copier(perdue, relance);
    // In its place: which rule of two sheets holds depends on where they stand.
    perdue.after(neuve);
    const venue = await recevoir(neuve, () => estVenue(neuve));
    if (venue) perdue.remove();
    // What was measured without the sheet is measured again.
    if (venue && neuve instanceof HTMLLinkElement) dispatchEvent(new Event("resize"));
    return venue;
  });

/** Shows the message that the page holds for whoever waits in vain, and that the sheets hide until then. */
function direPanne(): void {
  const panne = document.querySelector('[data-ecran="catalogue"]:not([data-application]) #panne');
  if (!panne) return;
  const recharger = () => location.reload();
  panne.classList.add("dite");
  // The link that does without scripts forgets the address.
  panne.querySelector("a")?.replaceWith(bouton("Réessayer", "demarrage-bouton principal", recharger));
  // The application may come after all, and takes the message away: a reload would then break off what is being done.
  addEventListener("online", () => panne.isConnected && recharger());
}

/** For the scripts that bring this along, while they are first run. */
export function veillerSurLesPieces(): void {
  if (window.QUORVEL_PIECES) return;
  const pieces = { attendues: 1 };
  window.QUORVEL_PIECES = pieces;
  const regler = () => {
    pieces.attendues--;
    document.dispatchEvent(new Event(REGLEE));
    if (pieces.attendues === 0) direPanne();
  };
  // Scripts and sheets alike have come or failed by then.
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

/** Tells once whether the scripts of these objects are there: at once, or when the last try has ended. */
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
