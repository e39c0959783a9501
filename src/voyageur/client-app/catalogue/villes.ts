import { el } from "../../../commun/elements.ts";
import {
  type DestinationCatalogue,
  type FiltresCatalogue,
  lireFiltres,
} from "../../../commun/serveur/etablissement.ts";
import { compte } from "../../../commun/typographie.ts";
import { appeler } from "../api.ts";

/** How many destinations a screen proposes. */
export const DESTINATIONS = 12;

/** Asks for the catalogue's destinations. null: the server has failed, and a later refresh will ask again. */
export async function demanderFiltres(): Promise<FiltresCatalogue | null> {
  const reponse = await appeler("GET", "catalogue/filtres").catch(() => null);
  return reponse?.success ? lireFiltres(reponse.data) : null;
}

/** Grid of the catalogue's first destinations. `element` makes the link or the button of each. */
export function grilleVilles(
  villes: DestinationCatalogue[],
  element: (valeur: string) => HTMLElement,
): HTMLElement {
  const grille = el("div", "qc-villes");
  for (const { nom, nombre, valeur } of villes.slice(0, DESTINATIONS)) {
    const ville = element(valeur);
    ville.className = "qc-ville";
    ville.append(el("b", null, nom), el("span", null, compte(nombre, "établissement")));
    grille.append(ville);
  }
  return grille;
}
