import { adresseCourante } from "../../../commun/adresse.ts";
import { aujourdhui } from "../../../commun/dates.ts";
import { vivant } from "../../../commun/vivant.ts";
import { ESPACE, pendantDispatch } from "../navigation/adresses.ts";
import { accorderBarre } from "../navigation/barre.ts";
import { contenu, VIE } from "./etat.ts";
import { morphEnfants } from "./fusion.ts";
import { Passe, pourPasse } from "./passe.ts";

const PERIODE = 30_000;
const APRES_ECRITURE = 300;
const REPOS = 5_000;
const GUET = 50;
const CALME = 3;
/**
 * How long a copy may wait for its answers: the traveller waits for the one that they asked for, and nobody for a refresh,
 * which has the time of two reads in a row on the slowest network.
 */
const LIMITE = { demandee: 12_000, fond: 65_000 };

/** What can't be drawn a second time without harm: a map view, a video, a frame, a drawing surface. */
const SANS_COPIE = ".vue-carte, .leaflet-container, video, iframe, object, embed, canvas";

let dessinerEcran = () => {};
let passer = () => {};

/** The router lends its drawing of the current address, and its entry for a refresh pass. */
export function brancherVie(ecran: () => void, passe: () => void): void {
  dessinerEcran = ecran;
  passer = passe;
}

/** Whether an address shows the same screen again, which is then rebuilt in place. */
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

/** What waits for the copy under way to be merged. */
let suites: (() => void)[] = [];

/** The pass under way, and the one that a gesture has interrupted: the next takes its answers over. */
let enCours: Passe | null = null;
let interrompue: Passe | null = null;

/**
 * Runs `action` when `zone` is on the screen shown: at once, when its copy is merged, or never if that copy is
 * dropped. What a screen holds outside its elements changes with them.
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

/**
 * Where copies are drawn. What it holds is laid out only if a screen's builder measures it. It stays: for each layer that
 * comes or goes, the browser looks through the whole page again.
 */
let coulisse: HTMLElement | null = null;

function ouvrirCoulisse(): HTMLElement {
  if (!coulisse) {
    coulisse = document.createElement("div");
    Object.assign(coulisse.style, { position: "absolute", top: "0", contentVisibility: "hidden" });
    document.body.append(coulisse);
  }
  return coulisse;
}

function nouvelleCopie(vrai: HTMLElement): HTMLElement {
  const copie = document.createElement(vrai.localName);
  copie.className = vrai.className;
  copie.setAttribute("aria-hidden", "true");
  copie.quorvelVisite = vrai.quorvelVisite ?? {};
  Object.assign(copie.style, {
    position: "absolute",
    top: "0",
    left: "-200vw",
    width: `${vrai.offsetWidth || 380}px`,
    visibility: "hidden",
    pointerEvents: "none",
  });
  return copie;
}

/** The lists that have been scrolled. Asking every element instead would lay out what no one has come to yet. */
const defilees = new Set<Element>();

function noterDefilement({ target }: Event): void {
  if (!(target instanceof Element) || defilees.has(target)) return;
  for (const liste of defilees) if (!liste.isConnected) defilees.delete(liste);
  defilees.add(target);
}

/** Where the lists inside the screen stand, read in one go before anything moves. */
function positions(zone: HTMLElement): { liste: Element; gauche: number; haut: number }[] {
  return Array.from(defilees)
    .filter((liste) => zone.contains(liste))
    .map((liste) => ({ liste, gauche: liste.scrollLeft, haut: liste.scrollTop }));
}

/** What has the focus may leave with its card: the next of its kind takes over. Called before a merge, its answer after. */
function tenirLaMain(zone: HTMLElement): () => void {
  const actif = document.activeElement;
  if (!(actif instanceof HTMLElement) || !zone.contains(actif)) return () => {};
  const pareils = () =>
    Array.from(zone.querySelectorAll<HTMLElement>(actif.localName)).filter(
      ({ classList }) => classList[0] === actif.classList[0],
    );
  const avant = pareils().indexOf(actif);
  return () => {
    if (document.activeElement !== document.body) return;
    const restent = pareils();
    (restent[Math.min(avant, restent.length - 1)] ?? zone).focus({ preventScroll: true });
  };
}

function fusionner(vrai: HTMLElement, copie: HTMLElement, fond: boolean): void {
  const hauteur = scrollY;
  const places = positions(vrai);
  const rendreLaMain = tenirLaMain(vrai);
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
  for (const { liste, gauche, haut } of places) {
    const reste = vivant(liste);
    if (reste && reste !== liste) reste.scrollTo(gauche, haut);
  }
  rendreLaMain();
  if (Math.abs(scrollY - hauteur) > 2) scrollTo(0, hauteur);
}

/** Rebuilds the screen of an address out of sight, waits for its server calls, and merges it. */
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
  const copie = nouvelleCopie(vrai);
  ouvrirCoulisse().append(copie);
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
    // What a dead or failing network drew never takes the place of what is being read.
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
  // Whatever was read until now may be older than what has just changed.
  interrompue = null;
  clearTimeout(VIE.action);
  const essayer = () => {
    if (occupee(false)) VIE.action = window.setTimeout(essayer, APRES_ECRITURE);
    else action();
  };
  VIE.action = window.setTimeout(essayer, APRES_ECRITURE);
}

/** Asks for the refresh that follows a write: several writes in a row give one pass. */
export const vieApresAction = (): void => programmer(() => passer());

/**
 * `changer` has news of what the phone itself holds: the personal space follows too. Its engine draws it from nothing:
 * a page where something was begun, a basket or a form, waits for the traveller to leave it.
 */
export function vieRedessiner(changer?: () => void): void {
  programmer(() => {
    // A form that is being sent stays as it is.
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
 * The copy under way was drawn before what has just changed the shown screen: merged, it would take that back. It is
 * dropped, and another follows.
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

/** A write that ends changes the shown screen, if only to say that it was refused. */
export function vieApresEcriture(acceptee: boolean): void {
  recommencer();
  if (acceptee) vieApresAction();
}

/**
 * Starts the periodic refresh and the recording of touches, for the life of the page. An application left open at
 * midnight, or taken up again the next day, goes on in the new one: `changerJour` lets go of what is over.
 */
export function demarrerVie(sessionOuverte: () => boolean, changerJour: () => void): void {
  for (const geste of ["click", "input", "change"]) document.addEventListener(geste, ceder, true);
  document.addEventListener("scroll", noterDefilement, { capture: true, passive: true });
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
    // A refresh still waiting for its answers is left to them.
    if (VIE.vrai || !visible() || occupee(true)) return;
    if (VIE.jour !== aujourdhui()) vieRedessiner(changerJour);
    // A server that fails is asked less and less often.
    else if (sessionOuverte() && !VIE.reprise) passer();
  }, PERIODE);
}
