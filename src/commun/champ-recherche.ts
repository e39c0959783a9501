import { bouton, el } from "./elements.ts";
import { sansPerte } from "./formulaires/champ.ts";
import { dessinerIcone } from "./icone.ts";
import { croix } from "./traces.ts";

/** A search field with the button that empties it. */
export function champRecherche(
  libelle: string,
  chercher: (saisie: string) => void,
  { id = "", indication = libelle, saisie = "" }: { id?: string; indication?: string; saisie?: string } = {},
): HTMLElement {
  const champ = el("input", "champ recherche");
  champ.type = "search";
  champ.value = saisie;
  if (id) champ.id = id;
  champ.placeholder = indication;
  champ.ariaLabel = libelle;
  champ.enterKeyHint = "search";
  champ.autocomplete = "off";
  const surSaisie = () => {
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
  effacer.hidden = saisie === "";
  sansPerte(champ).addEventListener("input", surSaisie);
  return el("div", "zone-recherche", champ, effacer);
}
