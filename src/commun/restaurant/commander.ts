import { bouton, el, phrase } from "../elements.ts";
import { champTemoin } from "../formulaires/champ.ts";
import { type Panier, type PlatMenu, resume } from "./panier.ts";

/** The bar that always shows the basket and the button "Commander". */
export function barrePanier<P extends PlatMenu>(
  panier: Panier<P>,
  classeBouton: string,
  surCommande: () => void,
): {
  element: HTMLElement;
  /** Updates the bar. `garde`: the basket is kept when the traveller leaves, so leaving asks nothing. */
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

/** The line that says that the kitchen has received an order. */
export function avisCommande(): { element: HTMLElement; dire: (texte: string) => void; taire: () => void } {
  const element = el("p", "ligne-succes tb-client-resto-succes");
  element.id = "client-restaurant-succes";
  element.setAttribute("role", "status");
  element.hidden = true;
  return {
    element,
    dire: (texte) => {
      element.replaceChildren(...phrase(texte));
      element.hidden = false;
      element.scrollIntoView({ block: "center" });
    },
    // Hides the line. Call it when it is out of date: another order is being sent, or the kitchen has begun this one.
    taire: () => {
      element.hidden = true;
    },
  };
}
