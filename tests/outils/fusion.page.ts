import { partieDe } from "../../src/commun/partie.ts";
import { vivant } from "../../src/commun/vivant.ts";
import { VIE } from "../../src/voyageur/client-app/vie/etat.ts";
import { morphEnfants } from "../../src/voyageur/client-app/vie/fusion.ts";

/** Functions that the tests of the merge use inside an empty page. */
const outils = {
  vivant,
  partieDe,
  fusionner(montre: Element, neuf: Element, formes = false): void {
    VIE.formes = formes;
    morphEnfants(montre, neuf);
    VIE.formes = false;
  },
};

declare global {
  interface Window {
    fusion: typeof outils;
  }
}

window.fusion = outils;
