import { bouton, el } from "./elements.ts";
import { retenirValeur, saisieRecherche } from "./formulaires/champ.ts";
import { dessinerIcone } from "./icone.ts";
import { croix } from "./traces.ts";
import { EtatVisite } from "./vivant.ts";

/**
 * Text searched in each list of the page, by the list's name. Each script has its own copy, for the lists that it
 * draws.
 */
const RECHERCHES = new EtatVisite(() => new Map<string, string>());

/**
 * A search field with a button that empties it. Calls `chercher` at once, then at every change. The text typed is kept
 * when the page is drawn again, and when the user comes back from a page opened from this one.
 */
export function champRecherche(
  {
    liste,
    libelle,
    indication = libelle,
  }: {
    /** Name of the list that is searched, unique on the page. */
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
