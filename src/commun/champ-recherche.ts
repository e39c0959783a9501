import { bouton, el } from "./elements.ts";
import { retenirValeur, saisieRecherche } from "./formulaires/champ.ts";
import { dessinerIcone } from "./icone.ts";
import { croix } from "./traces.ts";
import { EtatVisite } from "./vivant.ts";

/** What is searched in each list of the page. */
const RECHERCHES = new EtatVisite(() => new Map<string, string>());

/**
 * A search field with the button that empties it. `chercher` gets what it holds at first, then every change: the field is
 * found as it was left when its page is drawn again, or come back to.
 */
export function champRecherche(
  {
    liste,
    libelle,
    indication = libelle,
  }: {
    /** Tells the lists of a page apart. */
    liste: string;
    libelle: string;
    indication?: string;
  },
  chercher: (saisie: string) => void,
): HTMLElement {
  const recherches = RECHERCHES.courant;
  const suivre = (saisie: string) => {
    recherches.set(liste, saisie);
    effacer.hidden = saisie === "";
    chercher(saisie);
  };
  const champ = saisieRecherche(indication, suivre);
  champ.className = "champ recherche";
  champ.id = `${liste}-recherche`;
  champ.value = recherches.get(liste) ?? "";
  champ.ariaLabel = libelle;
  retenirValeur(champ);
  const effacer = bouton("", "bouton-effacer", () => {
    champ.value = "";
    suivre("");
    champ.focus();
  });
  effacer.ariaLabel = "Effacer la recherche";
  effacer.append(dessinerIcone(croix, 18));
  suivre(champ.value);
  return el("div", "zone-recherche", champ, effacer);
}
