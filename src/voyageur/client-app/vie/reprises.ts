import { adresseCourante, estConnexion } from "../../../commun/adresse.ts";
import { annoncerReprise } from "../../../commun/reprise.ts";
import type { Visite } from "../../../commun/vivant.ts";
import { contenu, VIE } from "./etat.ts";
import { memeEcran, vieApresAction } from "./rafraichissement.ts";

/** What the server has failed to answer is asked for again, less and less often: it may be down for all the phones. */
const PREMIERE = 5_000;
const DERNIERE = 60_000;

let attente = PREMIERE;
let derniere = Number.NEGATIVE_INFINITY;
/** Where the last failure was met: that screen may lack something. */
let ecran: Visite | undefined;

function armer(): void {
  clearTimeout(VIE.reprise);
  VIE.reprise = window.setTimeout(reprendre, attente);
}

function reprendre(): void {
  // Nobody is looking, nothing can leave, or a refresh under way is asking already.
  if (document.visibilityState !== "visible" || !navigator.onLine || VIE.vrai) return armer();
  clearTimeout(VIE.reprise);
  VIE.reprise = 0;
  derniere = performance.now();
  attente = Math.min(2 * attente, DERNIERE);
  // A sign-in on its way stays as it is: it is no write to the refresh.
  const redessine = ecran === contenu().quorvelVisite && !estConnexion() && memeEcran(adresseCourante());
  annoncerReprise(redessine);
  if (redessine) vieApresAction();
}

/** A reading has failed: whatever has is asked for again in a while, and at once when the phone finds its network again. */
export function vieApresPanne(): void {
  const { quorvelVisite } = contenu();
  const autre = ecran !== quorvelVisite;
  ecran = quorvelVisite;
  if (VIE.reprise && !autre) return;
  // A screen just opened, or a server that has answered for a while.
  if (autre || performance.now() - derniere > DERNIERE) attente = PREMIERE;
  armer();
}

export const suivreReseau = (): void => addEventListener("online", () => VIE.reprise && reprendre());
