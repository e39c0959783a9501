import { el } from "../src/commun/elements.ts";
import { ICONES, icone } from "../src/commun/icones-metier.ts";
import { chapitre } from "./outils/planche.ts";

/** The workspaces' icons by name; the last name has none. */
chapitre(
  "Icônes des espaces",
  el(
    "ul",
    "echantillon-icones",
    ...Array.from([...ICONES.keys(), "inconnue"], (nom) =>
      el("li", null, icone(nom), el("small", null, nom)),
    ),
  ),
);
