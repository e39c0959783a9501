import { bouton, el } from "./elements.ts";
import { sansPerte } from "./formulaires/champ.ts";
import { dessinerIcone } from "./icone.ts";
import { croix } from "./traces.ts";
import { EtatVisite } from "./vivant.ts";

/** What each field of the page holds. */
const RECHERCHES = new EtatVisite(() => new Map<string, string>());

/**
 * A search field with the button that empties it. `chercher` gets what it holds at first, then every change: the field is
 * found as it was left when its page is drawn again, or come back to.
 */
export function champRecherche(
  libelle: string,
  chercher: (saisie: string) => void,
  { id = "", indication = libelle }: { id?: string; indication?: string } = {},
): HTMLElement {
  const recherches = RECHERCHES.courant;
  const cle = id || libelle;
  const champ = el("input", "champ recherche");
  champ.type = "search";
  champ.value = recherches.get(cle) ?? "";
  if (id) champ.id = id;
  champ.placeholder = indication;
  champ.ariaLabel = libelle;
  champ.enterKeyHint = "search";
  champ.autocomplete = "off";
  const surSaisie = () => {
    recherches.set(cle, champ.value);
    effacer.hidden = champ.value === "";
    chercher(champ.value);
  };
  const effacer = bouton("", "bouton-effacer", () => {
    champ.value = "";
    surSaisie();
    champ.focus();
  });
  effacer.ariaLabel = "Effacer la recherche";
  effacer.append(dessinerIcone(croix, 18));
  sansPerte(champ).addEventListener("input", surSaisie);
  surSaisie();
  return el("div", "zone-recherche", champ, effacer);
}
