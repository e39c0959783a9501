import { adresseCourante, estConnexion } from "../../../commun/adresse.ts";
import { annoncerReprise } from "../../../commun/reprise.ts";
import type { Visite } from "../../../commun/vivant.ts";
import { contenu, VIE } from "./etat.ts";
import { memeEcran, vieApresAction } from "./rafraichissement.ts";

/**
 * First and longest delay between retries. The delay doubles each time, since the server may be down for all phones.
 */
const PREMIERE = 5_000;
const DERNIERE = 60_000;

let attente = PREMIERE;
let derniere = Number.NEGATIVE_INFINITY;
/** The visit during which a call last failed: its screen may lack something. */
let ecran: Visite | undefined;

function armer(): void {
  clearTimeout(VIE.reprise);
  VIE.reprise = window.setTimeout(reprendre, attente);
}

function reprendre(): void {
  // Waits while the page is hidden, the phone is offline, or a refresh is already asking.
  if (document.visibilityState !== "visible" || !navigator.onLine || VIE.vrai) return armer();
  clearTimeout(VIE.reprise);
  VIE.reprise = 0;
  derniere = performance.now();
  attente = Math.min(2 * attente, DERNIERE);
  // A sign-in screen isn't drawn again: it may be sending, and `VIE.ecritures` doesn't count sign-ins.
  const redessine = ecran === contenu().quorvelVisite && !estConnexion() && memeEcran(adresseCourante());
  annoncerReprise(redessine);
  if (redessine) vieApresAction();
}

/** Called when the server fails to answer a GET request. Asks again later, or as soon as the phone is back online. */
export function vieApresPanne(): void {
  const { quorvelVisite } = contenu();
  const autre = ecran !== quorvelVisite;
  ecran = quorvelVisite;
  if (VIE.reprise && !autre) return;
  // The delay starts again from `PREMIERE` on a new screen, or if the server had answered for a while.
  if (autre || performance.now() - derniere > DERNIERE) attente = PREMIERE;
  armer();
}

export const suivreReseau = (): void => addEventListener("online", () => VIE.reprise && reprendre());
