import { accueilGerant } from "../../../../espaces/gerant/accueil/accueil.ts";
import type { EcransEspace } from "./ecran.ts";

const dessiner = () => accueilGerant();

export const gerant: EcransEspace<"gerant"> = {
  accueil: { panne: "Tableau de bord non affiché (accueil de l’espace gérant)", dessiner },
  modules: { indicateurs: { panne: "Tableau de bord non affiché (gerant/indicateurs)", dessiner } },
};
