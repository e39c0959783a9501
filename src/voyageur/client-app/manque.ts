import { adresseCourante, estConnexion } from "../../commun/adresse.ts";
import type { Manque } from "../../commun/coque.ts";
import { coucheDuDessus } from "../../commun/modale.ts";
import { E } from "./etat.ts";
import { informer } from "./fenetre.ts";
import { aller, paramsRoute } from "./navigation/adresses.ts";
import { VIE } from "./vie/etat.ts";

const GUET = 300;
/** Milliseconds without a touch or a key after which the traveller no longer counts as writing. */
const PAUSE = 2000;
/** Microphone button while it listens. */
const MICRO = "button.ecoute";

const chemin = (adresse = ""): string | undefined => adresse.split("?")[0];

/** Whether a window opened now would cover another one, or interrupt typing or dictation. */
function derangerait(): boolean {
  const parle = document.querySelector(MICRO) !== null;
  // Dictation counts as typing: `PAUSE` begins when it ends, so that the traveller can read the text.
  if (parle) VIE.toucher = performance.now();
  return (
    parle ||
    coucheDuDessus() !== undefined ||
    (document.activeElement?.matches("input, textarea, select") === true &&
      performance.now() - VIE.toucher < PAUSE)
  );
}

/** Functions that each open a window, waiting for a quiet moment. The oldest comes first. */
const aDire: (() => void)[] = [];

function direSuivant(): void {
  if (aDire.length === 0) return;
  if (derangerait()) return void setTimeout(direSuivant, GUET);
  aDire.shift()?.();
  direSuivant();
}

/** Runs `dire`, which opens a window, once no other window is open and nobody is writing. */
function quandCalme(dire: () => void): void {
  if (aDire.push(dire) === 1) direSuivant();
}

/**
 * Opens a window about something that failed on a screen that the traveller has left. Returns the function that closes
 * this window. null: no window is needed, because the traveller is signing in to go back to that screen, which then
 * shows the failure itself.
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
    // Another traveller who has signed in meanwhile must not see this message.
    if (retiree || E.voyageur !== voyageur) return;
    const revenu = chemin(adresseCourante()) === chemin(adresse);
    fermer = informer(
      titre,
      raison,
      revenu ? undefined : [{ texte: retour, action: revenir }, { texte: "Fermer" }],
      // `survivre`: if the session has ended, the sign-in screen comes next, and the window must stay.
      true,
    );
  });
  return () => fermer();
}
