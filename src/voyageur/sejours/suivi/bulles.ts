import { adresseCourante } from "../../../commun/adresse.ts";
import { laisserVoir } from "../../../commun/appui.ts";
import { outilsPresents } from "../../../commun/coque.ts";
import { bouton, el, phrase } from "../../../commun/elements.ts";
import { EtatCompte } from "../../../commun/etat-compte.ts";
import { dessinerIcone } from "../../../commun/icone.ts";
import { croix } from "../../../commun/traces.ts";
import type { AnnonceSuivi } from "./annonces.ts";
import { type TexteBulle, type TonBulle, texteBulle } from "./textes.ts";

const DUREE = 6000;
const SORTIE = 300;
const PLACES = 3;
/** Smallest space between the bubbles and a confirmation code or a QR code, in px. */
const MARGE = 8;

const SIGNES: Record<TonBulle, string> = { ok: "✓", ko: "!", info: "i" };

const ALERTES = new Set<AnnonceSuivi["type"]>(["rejetee", "paie_ko", "ann_refusee", "resto_annulee"]);
const SUCCES = new Set<AnnonceSuivi["type"]>(["confirmee", "paie_ok", "ann_remboursee", "resto_prete"]);

let fileFlash: AnnonceSuivi[] = [];
/** Bubbles that wait for room on the screen. */
const ATTENDUES = new EtatCompte<TexteBulle[]>(() => []);
const montrees = new WeakMap<Element, Bulle>();
let pileBulles: HTMLElement | null = null;

/** Returns the element that holds the bubbles; creates it if it isn't on the page. */
function pile(): HTMLElement {
  if (!pileBulles?.isConnected) {
    pileBulles = el("div", "qs-bulles");
    pileBulles.setAttribute("aria-live", "polite");
    document.body.append(pileBulles);
    addEventListener("scroll", suivreQr, { passive: true });
  }
  return pileBulles;
}

function vibrer(ton: TonBulle): void {
  try {
    navigator.vibrate?.(ton === "ko" ? 200 : [60, 40, 60]);
  } catch {
    // Some phones refuse to vibrate. The bubble is shown all the same.
  }
}

interface Bulle {
  element: HTMLElement;
  texte: TexteBulle;
  /** Called once the bubble has its place: starts the time after which it closes. */
  commencer(): void;
}

function dessinerBulle(texte: TexteBulle): Bulle {
  const element = el("div", `qs-bulle ${texte.ton}`);
  element.setAttribute("role", "status");
  const signe = el("i");
  signe.setAttribute("aria-hidden", "true");
  signe.append(el("span", null, texte.restaurant && texte.ton === "info" ? "🍽" : SIGNES[texte.ton]));
  const corps = el(
    "div",
    null,
    el("b", null, texte.titre),
    el("div", "qs-bulle-sujet", ...phrase(texte.sujet)),
    el("div", "qs-bulle-message", ...phrase(texte.message)),
    el("div", "qs-bulle-detail", ...phrase(texte.detail)),
  );

  let minuteur = 0;
  const fermer = () => {
    clearTimeout(minuteur);
    element.classList.add("part");
    setTimeout(() => {
      element.remove();
      montrerAttendues();
    }, SORTIE);
  };
  const ouvrir = () => {
    fermer();
    // This page is already open and updates itself: opening it again would only make the traveller wait.
    if (texte.adresse === adresseCourante()) return;
    texte.preparer?.();
    outilsPresents()?.aller(texte.adresse);
  };
  const fermeture = bouton("", "qs-bulle-fermer", (evenement) => {
    evenement.stopPropagation();
    fermer();
  });
  fermeture.setAttribute("aria-label", "Fermer la notification");
  fermeture.append(dessinerIcone(croix, 18, { classe: "qc-ic" }));
  element.addEventListener("click", ouvrir, { once: true });

  element.append(signe, corps, fermeture, el("span", "qs-bulle-temps"));
  const commencer = () => {
    minuteur = window.setTimeout(fermer, DUREE);
    laisserVoir(element);
    if (!texte.restaurant) vibrer(texte.ton);
  };
  return { element, texte, commencer };
}

/**
 * Places the bubbles above or below the confirmation code or the QR code on the screen. Returns false if the bubbles
 * don't fit: they still cover the code, or there are too many. Over a keyboard, only one bubble fits.
 */
function caser(place: HTMLElement): boolean {
  if ("clavier" in document.documentElement.dataset && place.children.length > 1) return false;
  const code = document.querySelector(".qs-code") ?? document.querySelector("#app .qs-qr-image");
  const { top = 0, bottom = 0 } = code?.getBoundingClientRect() ?? {};
  const enVue = bottom > 0 && top < innerHeight;
  // Bubbles go below a code in the upper half of the screen, and above a centred one: the 2 px allow for rounding.
  const dessous = enVue && top + bottom < innerHeight - 2;
  place.classList.toggle("au-dessous", dessous);
  place.classList.toggle("au-dessus", enVue && !dessous);
  const bulles = place.getBoundingClientRect();
  const couvert = bulles.top < bottom + MARGE && bulles.bottom > top - MARGE;
  return !enVue || (place.children.length <= PLACES && !couvert);
}

/** As the page scrolls, places the bubbles above or below the QR code, where there is more room. */
const suivreQr = () => {
  if (pileBulles?.firstChild) caser(pileBulles);
};

/**
 * Shows the waiting bubbles. Beside a code or over a keyboard, bubbles without room go on waiting. Elsewhere, new
 * bubbles replace the oldest ones.
 */
function montrerAttendues(): void {
  const place = pile();
  const attendues = ATTENDUES.courant;
  for (let texte = attendues[0]; texte; texte = attendues[0]) {
    const bulle = dessinerBulle(texte);
    place.append(bulle.element);
    if (!caser(place)) return bulle.element.remove();
    attendues.shift();
    montrees.set(bulle.element, bulle);
    while (place.children.length > PLACES) place.firstElementChild?.remove();
    bulle.commencer();
  }
}

/**
 * Call this when the window of a confirmation code opens or closes: bubbles that would cover the code wait until the
 * window has closed.
 */
export function accorderBulles(): void {
  const place = pile();
  while (place.lastElementChild && !caser(place)) {
    const { texte } = montrees.get(place.lastElementChild) ?? {};
    if (texte && !place.lastElementChild.classList.contains("part")) ATTENDUES.courant.unshift(texte);
    place.lastElementChild.remove();
  }
  montrerAttendues();
}

export function annoncer(annonces: AnnonceSuivi[]): void {
  fileFlash.push(...annonces);
  montrerFlash();
}

/** Plays one sound for all the announcements, then shows a bubble for each. */
function montrerFlash(): void {
  if (!outilsPresents()) return;
  if (fileFlash.length === 0) {
    // Bubbles that found no room try again each time the server has answered.
    if (ATTENDUES.courant.length > 0) montrerAttendues();
    return;
  }
  const annonces = fileFlash;
  fileFlash = [];
  const types = annonces.map(({ type }) => type);
  window.QUORVEL_SON?.jouer(
    types.some((type) => ALERTES.has(type))
      ? "alerte"
      : types.some((type) => SUCCES.has(type))
        ? "succes"
        : "info",
  );
  ATTENDUES.courant.push(...annonces.map(texteBulle));
  montrerAttendues();
}
