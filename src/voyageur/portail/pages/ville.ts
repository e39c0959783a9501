import { el } from "../../../commun/elements.ts";
import type { PageVille } from "../../../commun/serveur/portail.ts";
import { ligne } from "../dessin/blocs.ts";
import { deVille, prix } from "../dessin/texte.ts";
import { ajouter, bandeauGalerie, chiffresCles, heros, rangee, textes } from "./blocs.ts";

function population({ population }: PageVille): HTMLElement | null {
  if (!population || population.valeur === null) return null;
  const annee = population.annee ? ` (${population.annee})` : "";
  const source = population.source ? `. Source : ${population.source}` : "";
  return ligne("qp-source", "info", 14, `Population : ${prix(population.valeur)} habitants${annee}${source}`);
}

function communes({ communes }: PageVille): HTMLElement | null {
  if (communes.length === 0) return null;
  return el("div", "qp-pastilles", ...communes.map(({ nom }) => el("span", "qp-pastille", nom)));
}

export function rendreVille(ville: PageVille, corps: HTMLElement): void {
  const { bloc, photos } = heros(ville, ville.galerie);
  const feuille = el("div", "qp-fiche-feuille");
  corps.append(bloc, feuille);
  if (ville.resume) feuille.append(el("p", "qp-accroche", ville.resume));
  ajouter(
    feuille,
    chiffresCles([
      ["lit", ville.etablissements.length, "hébergement"],
      ["boussole", ville.lieux.length, "lieu à voir", "lieux à voir"],
      ["pin", ville.communes.length, "commune"],
    ]),
  );
  ajouter(feuille, bandeauGalerie(photos));
  ajouter(feuille, population(ville));
  ajouter(feuille, communes(ville));
  ajouter(feuille, textes(ville.sections_texte));
  feuille.append(
    rangee(
      "Où séjourner",
      `Hébergements ${deVille(ville.nom)} sur QUORVEL`,
      ville.etablissements,
      "qp-carrousel qp-type-etablissement",
    ) ?? el("p", "qp-note-vide", "Aucun établissement QUORVEL n’est encore rattaché à cette destination."),
  );
  ajouter(feuille, rangee("À voir et à faire", null, ville.lieux, "qp-grille2 qp-type-lieu"));
  ajouter(feuille, rangee("Expériences", null, ville.services, "qp-carrousel qp-type-service"));
}
