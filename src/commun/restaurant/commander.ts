import { bouton, el } from "../elements.ts";
import { champTemoin } from "../formulaires/champ.ts";
import { type Panier, type PlatMenu, resume } from "./panier.ts";

/** What the basket holds and the way to order it, always in sight. */
export function barrePanier<P extends PlatMenu>(
  panier: Panier<P>,
  classeBouton: string,
  surCommande: () => void,
): {
  element: HTMLElement;
  /** `garde`: whoever leaves finds the basket again, and isn't asked first. */
  maj: (enEnvoi?: boolean, garde?: boolean) => void;
} {
  const contenu = el("span", "tb-client-resto-resume");
  contenu.setAttribute("aria-live", "polite");
  const commander = bouton("Commander", classeBouton, surCommande);
  commander.id = "client-restaurant-commander";
  commander.setAttribute("aria-haspopup", "dialog");
  const temoin = champTemoin();
  const aPerdre = el("div", "formulaire", temoin);
  aPerdre.hidden = true;
  const element = el("div", "tb-client-resto-panier", contenu, commander, aPerdre);
  element.id = "client-restaurant-panier";
  return {
    element,
    maj: (enEnvoi = false, garde = false) => {
      const lignes = panier.lignes();
      contenu.textContent = resume(lignes);
      temoin.value = garde || lignes.length === 0 ? "" : contenu.textContent;
      commander.disabled = enEnvoi || lignes.length === 0;
      commander.setAttribute("aria-busy", String(enEnvoi));
    },
  };
}

/** The line that says, once it is so, that the kitchen has the order. */
export function avisCommande(): { element: HTMLElement; dire: (texte: string) => void; taire: () => void } {
  const element = el("p", "ligne-succes tb-client-resto-succes");
  element.id = "client-restaurant-succes";
  element.setAttribute("role", "status");
  element.hidden = true;
  return {
    element,
    dire: (texte) => {
      element.textContent = texte;
      element.hidden = false;
      element.scrollIntoView({ block: "center" });
    },
    // The next order is on its way: what was said of the last one would pass for its own.
    taire: () => {
      element.hidden = true;
    },
  };
}
