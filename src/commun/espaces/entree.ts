import { bouton, el, phrase } from "../elements.ts";
import { dessinerIcone } from "../icone.ts";
import { chevron } from "../traces.ts";

interface OptionsEntree {
  titre: string | Node;
  /** At the end of the title's line: a status, or whether it was read. */
  marque: Node;
  /** An empty one is left out. */
  lignes: readonly (string | Node | null)[];
  /** Read out in place of all this. */
  libelle: string;
  ouvrir: () => void;
}

/** A record of a list: the whole card opens it. */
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
