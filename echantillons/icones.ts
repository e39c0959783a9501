import { el } from "../src/commun/elements.ts";
import { dessinerIcone } from "../src/commun/icone.ts";
import { ICONES, icone } from "../src/commun/icones-metier.ts";
import { chapitre } from "./outils/planche.ts";

const nommee = (nom: string, dessin: Element) => el("li", null, dessin, el("small", null, nom));

/** Sample page of the workspaces' icons, by name. The last name is unknown: `icone` draws `info` instead. */
chapitre(
  "Icônes des espaces",
  el(
    "ul",
    "echantillon-icones",
    ...Object.entries(ICONES).map(([nom, trace]) => nommee(nom, dessinerIcone(trace, 24))),
    // @ts-expect-error The compiler refuses such a name; a script that isn't ours may still ask for it.
    nommee("inconnue", icone("inconnue")),
  ),
);
