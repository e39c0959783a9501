import { lirePage } from "../../src/commun/serveur/etablissement.ts";
import { carteEtablissement } from "../../src/voyageur/client-app/catalogue/carte.ts";
import { VIE } from "../../src/voyageur/client-app/vie/etat.ts";
import { morphEnfants } from "../../src/voyageur/client-app/vie/fusion.ts";

/** Runs in the page: the time that an unchanged pass over a list of cards takes to merge, in milliseconds. */
export async function mesurerFusion(nombre: number): Promise<number> {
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
  const temps: number[] = [];
  for (let passe = 0; passe < 21; passe++) {
    const copie = dessiner();
    VIE.formes = false;
    const debut = performance.now();
    morphEnfants(montree, copie);
    temps.push(performance.now() - debut);
    copie.remove();
  }
  return temps.sort((un, autre) => un - autre)[10] ?? Number.NaN;
}
