import { adresseCourante, estConnexion } from "../../commun/adresse.ts";
import type { Manque } from "../../commun/coque.ts";
import { coucheDuDessus } from "../../commun/modale.ts";
import { E } from "./etat.ts";
import { informer } from "./fenetre.ts";
import { aller, paramsRoute } from "./navigation/adresses.ts";
import { VIE } from "./vie/etat.ts";

const GUET = 300;
/** How long a field stays untouched before its traveller has stopped writing. */
const PAUSE = 2000;
/** A microphone that listens. */
const MICRO = "button.ecoute";

const chemin = (adresse = ""): string | undefined => adresse.split("?")[0];

/** Whether a window now would lie over another one, or take the keyboard from who is writing, be it by voice. */
function derangerait(): boolean {
  const parle = document.querySelector(MICRO) !== null;
  // The field has the focus once all is said: its traveller reads it then, as after typing.
  if (parle) VIE.toucher = performance.now();
  return (
    parle ||
    coucheDuDessus() !== undefined ||
    (document.activeElement?.matches("input, textarea, select") === true &&
      performance.now() - VIE.toucher < PAUSE)
  );
}

/** What waits to be said, the first to come first. */
const aDire: (() => void)[] = [];

function direSuivant(): void {
  if (aDire.length === 0) return;
  if (derangerait()) return void setTimeout(direSuivant, GUET);
  aDire.shift()?.();
  direSuivant();
}

/** For a window that comes by itself: once no other is open and nobody is writing. */
export function quandCalme(dire: () => void): void {
  if (aDire.push(dire) === 1) direSuivant();
}

/**
 * Tells whoever has gone on to another screen, and would believe that all is well, what failed behind them. A sign-in
 * that leads back to the screen in question is left to it: there, the screen says it itself.
 */
export function annoncerManque({ titre, raison, adresse, retour, preparer }: Manque): (() => void) | null {
  if (estConnexion() && chemin(paramsRoute().get("retour")) === chemin(adresse)) return null;
  const { voyageur } = E;
  const revenir = () => {
    preparer?.();
    aller(adresse);
  };
  let retiree = false;
  let fermer = () => {
    retiree = true;
  };
  quandCalme(() => {
    // It is no business of who has signed in meanwhile.
    if (retiree || E.voyageur !== voyageur) return;
    const revenu = chemin(adresseCourante()) === chemin(adresse);
    fermer = informer(
      titre,
      raison,
      revenu ? undefined : [{ texte: retour, action: revenir }, { texte: "Fermer" }],
      // What it tells may be the very thing that leads to the sign-in next.
      true,
    );
  });
  return () => fermer();
}
