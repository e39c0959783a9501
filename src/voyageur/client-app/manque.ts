import { adresseCourante, estConnexion } from "../../commun/adresse.ts";
import type { Manque } from "../../commun/coque.ts";
import { coucheDuDessus } from "../../commun/modale.ts";
import type { Retrait } from "../../commun/une-fois.ts";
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

/**
 * Messages that wait for a quiet moment, the oldest first: the function that withdraws each, and the one that opens its
 * window.
 */
const aDire = new Map<Retrait, () => void>();

function direSuivant(): void {
  for (const message of aDire.keys()) {
    if (derangerait()) return void setTimeout(direSuivant, GUET);
    direMaintenant(message);
  }
}

/** If `message` still waits for a quiet moment, opens its window now. */
export function direMaintenant(message: Retrait): void {
  aDire.get(message)?.();
  aDire.delete(message);
}

/**
 * Tells the traveller, in a window, what has failed on a screen that they have left. The window opens once no other
 * window is open and nobody is writing. Returns the function that closes the window, or null if none is needed: the
 * traveller is signing in to go back to the screen, and the screen will show the failure.
 */
export function annoncerManque({
  titre,
  raison,
  adresse,
  retour,
  preparer,
  lu,
}: Manque): (() => void) | null {
  if (estConnexion() && chemin(paramsRoute().get("retour")) === chemin(adresse)) return null;
  const { voyageur } = E;
  const revenir = () => {
    preparer?.();
    aller(adresse);
  };
  let fermer = () => {};
  const retirer = () => {
    aDire.delete(retirer);
    fermer();
  };
  aDire.set(retirer, () => {
    // Another traveller who has signed in meanwhile must not see this message.
    if (E.voyageur !== voyageur) return;
    const revenu = chemin(adresseCourante()) === chemin(adresse);
    fermer = informer(
      titre,
      raison,
      revenu ? undefined : [{ texte: retour, action: revenir }, { texte: "Fermer" }],
      // `survivre`: if the session has ended, the sign-in screen comes next, and the window must stay.
      { survivre: true, surFermeture: lu },
    );
  });
  if (aDire.size === 1) direSuivant();
  return retirer;
}
