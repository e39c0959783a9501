import { garderSecondAppui } from "../../src/commun/double-appui.ts";
import { el } from "../../src/commun/elements.ts";
import { icone } from "../../src/commun/icones-metier.ts";

const { QUORVEL_UI, QUORVEL_A } = window;
if (!QUORVEL_UI || !QUORVEL_A) throw new Error("Le script « composants » manque à la page.");
// Gives the components their icons, as the workspaces' engine does on the real pages.
QUORVEL_UI.configurer({ icone });
garderSecondAppui();

export const UI = QUORVEL_UI;
export const A = QUORVEL_A;

/** An example, with a caption below that says what it shows. */
export function cas(legende: string, ...exemple: Element[]): HTMLElement {
  return el("div", "echantillon-cas", ...exemple, el("small", null, legende));
}

export function duo(...exemples: Element[]): HTMLElement {
  return el("div", "echantillon-duo", ...exemples);
}

/** Adds a titled chapter to the page. */
export function chapitre(titre: string, ...contenu: Element[]): void {
  document.getElementById("app")?.append(el("section", "tb", UI.sectionTitre(titre), ...contenu));
}
