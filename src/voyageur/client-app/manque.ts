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

const chemin = (adresse = ""): string | undefined => adresse.split("?")[0];

/** Whether a window now would lie over another one, or take the keyboard from who is writing. */
const derangerait = (): boolean =>
  coucheDuDessus() !== undefined ||
  (document.activeElement?.matches("input, textarea, select") === true &&
    performance.now() - VIE.toucher < PAUSE);

/**
 * Tells whoever has gone on to another screen, and would believe that all is well, what failed behind them. A sign-in
 * that leads back to the screen in question is left to it: there, the screen says it itself.
 */
export function annoncerManque({ titre, raison, adresse, retour, preparer }: Manque): boolean {
  if (estConnexion() && chemin(paramsRoute().get("retour")) === chemin(adresse)) return false;
  const { voyageur } = E;
  const revenir = () => {
    preparer?.();
    aller(adresse);
  };
  const dire = () => {
    if (derangerait()) return void setTimeout(dire, GUET);
    // It is no business of who has signed in meanwhile.
    if (E.voyageur !== voyageur) return;
    const revenu = chemin(adresseCourante()) === chemin(adresse);
    informer(
      titre,
      raison,
      revenu ? undefined : [{ texte: retour, action: revenir }, { texte: "Fermer" }],
      // What it tells may be the very thing that leads to the sign-in next.
      true,
    );
  };
  dire();
  return true;
}
