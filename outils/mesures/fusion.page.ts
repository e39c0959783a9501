import { lirePage } from "../../src/commun/serveur/etablissement.ts";
import { carteEtablissement } from "../../src/voyageur/client-app/catalogue/carte.ts";
import { VIE } from "../../src/voyageur/client-app/vie/etat.ts";
import { morphEnfants } from "../../src/voyageur/client-app/vie/fusion.ts";
import { mediane } from "./mediane.ts";

/** Times in milliseconds. */
export interface MesuresFusion {
  dessin: number;
  fusion: number;
}

/** Runs in the page: times the drawing of a list of cards, then its merge into the same list, unchanged. */
export async function mesurerFusion(nombre: number): Promise<MesuresFusion> {
  const reponse = await window.QUORVEL_APP_CLIENT?.outils.appeler(
    "GET",
    `catalogue/etablissements?par_page=${nombre}`,
  );
  const { etablissements } = lirePage(reponse?.data);
  const dessiner = () => {
    const zone = document.createElement("div");
    zone.append(...etablissements.map((etablissement, rang) => carteEtablissement(etablissement, rang)));
    document.body.append(zone);
    return zone;
  };
  const montree = dessiner();
  const dessins: number[] = [];
  const fusions: number[] = [];
  for (let passe = 0; passe < 21; passe++) {
    const debut = performance.now();
    const copie = dessiner();
    const dessinee = performance.now();
    VIE.formes = false;
    morphEnfants(montree, copie);
    dessins.push(dessinee - debut);
    fusions.push(performance.now() - dessinee);
    copie.remove();
  }
  return { dessin: mediane(dessins), fusion: mediane(fusions) };
}
