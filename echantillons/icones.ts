import { el } from "../src/commun/elements.ts";
import { dessinerIcone } from "../src/commun/icone.ts";
import { ICONES } from "../src/commun/icones-metier.ts";
import { chapitre } from "./outils/planche.ts";

/** The workspaces' icons by name. */
chapitre(
  "Icônes des espaces",
  el(
    "ul",
    "echantillon-icones",
    ...Object.entries(ICONES).map(([nom, trace]) =>
      el("li", null, dessinerIcone(trace, 24), el("small", null, nom)),
    ),
  ),
);
