import { surveiller } from "./balayage.ts";
import { couperEnFrancais } from "./coupes.ts";
import { memoriser, restaurer } from "./defilement/memoire.ts";
import { estParente } from "./defilement/retour.ts";
import { deverrouiller, verrouiller } from "./defilement/verrous.ts";
import { fermerGrille, ouvrirGrille } from "./grille/grille.ts";
import "./publie.ts";
import { ecouterPhotos, fermerVisionneuse, ouvrirVisionneuse } from "./visionneuse.ts";

window.QUORVEL_UI_COMPORTEMENTS = {
  verrouiller,
  deverrouiller,
  memoriser,
  restaurer,
  estParente,
  ouvrirGrilleChambres: ouvrirGrille,
  fermerGrilleChambres: fermerGrille,
  ouvrirVisionneuse,
  fermerVisionneuse,
  couperEnFrancais,
};

ecouterPhotos();
if (document.readyState === "loading")
  document.addEventListener("DOMContentLoaded", surveiller, { once: true });
else surveiller();
