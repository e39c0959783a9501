import { bouton, el, phrase } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { chevron } from "../traces.ts";

interface OptionsEntree {
  titre: string | Node;
  /** Shown at the end of the title's line, such as a status. */
  marque: Node;
  /** Lines below the title. Empty ones are left out. */
  lignes: readonly (string | Node | null)[];
  /** Name for screen readers, instead of the whole text. */
  libelle: string;
  ouvrir: () => void;
}

/** Draws a record of a list as a card. A tap anywhere on the card opens it. */
export function entree({ titre, marque, lignes, libelle, ouvrir }: OptionsEntree): HTMLButtonElement {
  const carte = bouton("", "carte carte-entree", ouvrir);
  carte.ariaLabel = libelle;
  carte.append(
    el("span", "carte-haut", el("span", "carte-titre", titre), marque),
    el(
      "span",
      "carte-bas",
      el(
        "span",
        "carte-sous",
        ...lignes.map(
          (ligne) =>
            ligne && el("span", "menage-ligne", ...(typeof ligne === "string" ? phrase(ligne) : [ligne])),
        ),
      ),
      dessinerIcone(chevron, 18),
    ),
  );
  return carte;
}
