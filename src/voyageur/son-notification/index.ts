import { parmi } from "../../commun/lecture.ts";
import { ecrire, lire } from "../../commun/stockage.ts";
import { TYPES } from "./motifs.ts";
import type { Son } from "./publie.ts";
import { debloquer, sonner } from "./synthese.ts";

const CLE = "quorvel-son-notifications";
const ECART = 1200;
const GESTES = ["pointerdown", "touchstart", "keydown", "click"] as const;
/** Milliseconds after a touch before the audio engine starts: on a cheap phone, it would slow down what was tapped. */
const APRES_GESTE = 1000;

let dernier = Number.NEGATIVE_INFINITY;

function vibrer(motif: number | number[]): void {
  try {
    navigator.vibrate(motif);
  } catch {
    // Some phones can't vibrate.
  }
}

const son: Son = {
  jouer(type) {
    if (!son.actif()) return false;
    const maintenant = performance.now();
    if (maintenant - dernier < ECART) return false;
    dernier = maintenant;
    const connu = parmi(type, TYPES, "info");
    vibrer(connu === "alerte" ? [180, 90, 180] : 140);
    return sonner(connu);
  },
  actif: () => lire(CLE) !== "non",
  activer(allume) {
    ecrire(CLE, allume ? "oui" : "non");
    if (allume) son.jouer("info");
  },
};

if (!window.QUORVEL_SON) {
  window.QUORVEL_SON = son;
  for (const geste of GESTES) {
    addEventListener(geste, () => setTimeout(debloquer, APRES_GESTE), { capture: true, passive: true });
  }
}
