import { adresseCourante } from "../../../commun/adresse.ts";
import { aujourdhui } from "../../../commun/dates.ts";
import { vivant } from "../../../commun/vivant.ts";
import { ESPACE, pendantDispatch } from "../navigation/adresses.ts";
import { accorderBarre } from "../navigation/barre.ts";
import { ouvrirCopie } from "./copie.ts";
import { contenu, VIE } from "./etat.ts";
import { morphEnfants } from "./fusion.ts";
import { Passe, pourPasse } from "./passe.ts";
import { suivreDefilements, tenirPlace } from "./place.ts";

const PERIODE = 30_000;
const APRES_ECRITURE = 300;
const REPOS = 5_000;
const GUET = 50;
const CALME = 3;
/**
 * Milliseconds that a hidden copy of the screen may wait for the server's answers. `demandee`: the traveller waits for
 * the screen that they asked for. `fond`: nobody waits for a refresh, so it has time for two requests in a row on the
 * slowest network.
 */
const LIMITE = { demandee: 12_000, fond: 65_000 };

/** Elements that can't be drawn twice without harm. A screen that holds one is never refreshed. */
const SANS_COPIE = ".vue-carte, .leaflet-container, video, iframe, object, embed, canvas";

let dessinerEcran = () => {};
let passer = () => {};

/** Sets the router's functions: `ecran` draws the current address, `passe` starts a refresh. */
export function brancherVie(ecran: () => void, passe: () => void): void {
  dessinerEcran = ecran;
  passer = passe;
}

/** Whether this address is the screen already shown, and can be rebuilt in place. */
export function memeEcran(adresse: string): boolean {
  const zone = contenu();
  return (
    adresse === VIE.dernier &&
    zone.firstChild !== null &&
    !ESPACE.test(adresse) &&
    !adresse.startsWith("#/reserver/") &&
    !zone.querySelector(SANS_COPIE)
  );
}

/** Functions to run once the hidden copy is merged into the page: see `quandMontre`. */
let suites: (() => void)[] = [];

/**
 * `enCours` is the latest rebuild. `interrompue` is a refresh that a tap interrupted: the next refresh reuses its
 * answers.
 */
let enCours: Passe | null = null;
let interrompue: Passe | null = null;

/**
 * Runs `action` once `zone` is on the page: now, or when the hidden copy that holds `zone` is merged. If that copy is
 * dropped, `action` never runs. For variables that must change together with the screen.
 */
export function quandMontre(zone: Element, action: () => void): void {
  if (VIE.tmp?.contains(zone)) suites.push(action);
  else if (vivant(zone)) action();
}

function finir(): void {
  VIE.tmp?.remove();
  VIE.vrai = null;
  VIE.tmp = null;
  suites = [];
}

/** Cancels the rebuild under way, if any; the screen shown stays as it is. */
export function vieAnnuler(): void {
  if (!VIE.vrai) return;
  VIE.jeton++;
  finir();
  accorderBarre();
}

function fusionner(vrai: HTMLElement, copie: HTMLElement, fond: boolean): void {
  const reprendrePlace = tenirPlace(vrai);
  VIE.vrai = null;
  VIE.tmp = null;
  VIE.formes = !fond;
  try {
    morphEnfants(vrai, copie);
  } finally {
    VIE.formes = false;
    copie.remove();
    accorderBarre();
  }
  for (const suite of suites.splice(0)) suite();
  reprendrePlace();
}

/**
 * Draws a copy of the screen out of sight, waits for its server calls, then merges the copy into the page. `fond`: the
 * refresh asked for this, not the traveller.
 */
export function vieRendre(adresse: string, fond: boolean): void {
  const vrai = contenu();
  const jeton = ++VIE.jeton;
  const debut = performance.now();
  const limite = fond ? LIMITE.fond : LIMITE.demandee;
  const passe = new Passe(adresse, fond);
  if (fond && interrompue) passe.reprendre(interrompue);
  interrompue = null;
  enCours = passe;
  const jour = aujourdhui();
  const copie = ouvrirCopie(vrai);
  VIE.vrai = vrai;
  VIE.tmp = copie;
  try {
    pourPasse(passe, () => pendantDispatch(dessinerEcran));
  } catch (erreur) {
    vieAnnuler();
    throw erreur;
  }
  let calmes = 0;
  const guetter = () => {
    if (jeton !== VIE.jeton) return;
    if (adresseCourante() !== adresse) return vieAnnuler();
    calmes = passe.enVol === 0 && VIE.ecritures === 0 ? calmes + 1 : 0;
    if (calmes < CALME && performance.now() - debut < limite) {
      setTimeout(guetter, GUET);
      return;
    }
    // A refresh that lacks an answer is dropped: the screen being read stays.
    if (fond && (passe.manquee || passe.enVol > 0)) return vieAnnuler();
    fusionner(vrai, copie, fond);
    VIE.jour = jour;
  };
  guetter();
}

function occupee(toucher: boolean): boolean {
  return (
    document.activeElement?.matches("input, textarea, select") === true ||
    document.querySelector('[aria-modal="true"]') !== null ||
    (toucher && performance.now() - VIE.toucher < REPOS)
  );
}

/** Runs `action` in a moment, once nothing is being typed and no window is open. */
function programmer(action: () => void): void {
  // Drops the answers kept for the next refresh: they may be older than the latest change.
  interrompue = null;
  clearTimeout(VIE.action);
  const essayer = () => {
    if (occupee(false)) VIE.action = window.setTimeout(essayer, APRES_ECRITURE);
    else action();
  };
  VIE.action = window.setTimeout(essayer, APRES_ECRITURE);
}

/** Refreshes the screen in a moment. Several calls in a row give one refresh. */
export const vieApresAction = (): void => programmer(() => passer());

/**
 * Runs `changer`, then draws the screen again, even in "Mon espace". There, a page that the traveller has touched stays
 * as it is, since a redraw may empty its basket or form. Only the home page of "Mon espace" is always drawn again.
 */
export function vieRedessiner(changer?: () => void): void {
  programmer(() => {
    // Waits until no form is being sent.
    if (VIE.ecritures > 0) return vieRedessiner(changer);
    const adresse = adresseCourante();
    changer?.();
    if (!ESPACE.test(adresse)) return passer();
    if (contenu().quorvelVisite?.entamee && adresse !== "#/e/client") return;
    const hauteur = scrollY;
    dispatchEvent(new HashChangeEvent("hashchange"));
    scrollTo(0, hauteur);
  });
}

/**
 * Drops the hidden copy being drawn, if any, and soon starts another. Call it after a change made directly on the shown
 * screen: the copy, drawn before, would undo this change.
 */
export function recommencer(): void {
  if (!VIE.vrai) return;
  vieAnnuler();
  vieApresAction();
}

function ceder({ type, target }: Event): void {
  VIE.toucher = performance.now();
  const { quorvelVisite } = contenu();
  if (quorvelVisite) {
    quorvelVisite.entamee = true;
    quorvelVisite.ecrite ||= type === "input";
  }
  if (!enCours?.fond || !(target instanceof Node) || !VIE.vrai?.contains(target)) return;
  recommencer();
  interrompue = enCours;
}

/** Called when a write ends. The screen will show its result, even a refusal: an older hidden copy would erase it. */
export function vieApresEcriture(acceptee: boolean): void {
  // The answers kept for the next refresh are older than this write. Even without an answer, it may have been made.
  interrompue = null;
  recommencer();
  if (acceptee) vieApresAction();
}

/**
 * Starts the periodic refresh and the recording of touches, for the life of the page. `changerJour` runs when a new day
 * has begun, and forgets the dates that are over.
 */
export function demarrerVie(sessionOuverte: () => boolean, changerJour: () => void): void {
  for (const geste of ["click", "input", "change"]) document.addEventListener(geste, ceder, true);
  suivreDefilements();
  document.addEventListener(
    "pointerdown",
    () => {
      VIE.toucher = performance.now();
    },
    { capture: true, passive: true },
  );
  const visible = () => document.visibilityState === "visible";
  document.addEventListener("visibilitychange", () => {
    if (visible() && VIE.jour !== aujourdhui()) vieRedessiner(changerJour);
  });
  setInterval(() => {
    // Doesn't interrupt a refresh that still waits for its answers.
    if (VIE.vrai || !visible() || occupee(true)) return;
    if (VIE.jour !== aujourdhui()) vieRedessiner(changerJour);
    // While the server fails, `reprises.ts` refreshes the screen instead, less and less often.
    else if (sessionOuverte() && !VIE.reprise) passer();
  }, PERIODE);
}
