import { bouton, el } from "../../../commun/elements.ts";
import { retenirValeur } from "../../../commun/formulaires/champ.ts";
import { icone } from "../../../commun/icones-metier.ts";

/** A search field with the button that empties it. */
export function champRecherche(libelle: string, chercher: (saisie: string) => void): HTMLElement {
  const champ = el("input", "champ recherche");
  champ.type = "search";
  champ.placeholder = libelle;
  champ.ariaLabel = libelle;
  champ.enterKeyHint = "search";
  const surSaisie = () => {
    // Nothing is lost with a search: leaving never asks.
    retenirValeur(champ);
    effacer.hidden = champ.value === "";
    chercher(champ.value);
  };
  const effacer = bouton("", "bouton-effacer", () => {
    champ.value = "";
    surSaisie();
    champ.focus();
  });
  effacer.ariaLabel = "Effacer la recherche";
  effacer.append(icone("effacer", 18));
  effacer.hidden = true;
  champ.addEventListener("input", surSaisie);
  return el("div", "zone-recherche", champ, effacer);
}
