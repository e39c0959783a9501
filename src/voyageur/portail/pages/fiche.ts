import { el, lien } from "../../../commun/elements.ts";
import type { FichePortail, TextePortail } from "../../../commun/serveur/portail.ts";
import { adressePage } from "../cartes/adresses.ts";
import { ic } from "../dessin/icones.ts";
import { ajouter, bandeauGalerie, heros, rangee, textes } from "./blocs.ts";

const PRATIQUE = /Horaires|Tarifs|Disponibilité/;

function infos(sections: TextePortail[]): HTMLElement | null {
  if (sections.length === 0) return null;
  const bloc = el("div", "qp-infos");
  for (const { titre, texte } of sections) {
    const info = el(
      "div",
      "qp-info",
      ic(titre.includes("Horaires") ? "horloge" : "ticket"),
      el("span", null, titre),
      el("b", null, texte),
    );
    bloc.append(info);
  }
  return bloc;
}

function lienVille({ ville }: FichePortail): HTMLElement | null {
  if (!ville) return null;
  return lien(
    adressePage("ville", ville.slug),
    "qp-lien-ville",
    ic("boussole"),
    el("span", null, `Découvrir ${ville.nom}`),
    ic("chevron", 16),
  );
}

/** Page of a place ("lieu"), an experience ("service") or a country ("pays"). */
export function rendreFiche(genre: string, fiche: FichePortail, corps: HTMLElement): void {
  const { bloc, photos } = heros(fiche, fiche.galerie);
  const feuille = el("div", "qp-fiche-feuille");
  corps.append(bloc, feuille);
  ajouter(feuille, bandeauGalerie(photos));
  const pratique = ({ titre }: TextePortail) => genre !== "pays" && PRATIQUE.test(titre);
  ajouter(feuille, infos(fiche.sections_texte.filter(pratique)));
  ajouter(feuille, textes(fiche.sections_texte.filter((section) => !pratique(section))));
  ajouter(feuille, lienVille(fiche));
  if (genre === "service" && fiche.etablissement) {
    ajouter(feuille, rangee("Proposé par", null, [fiche.etablissement], "qp-pile"));
  }
  if (genre === "pays") {
    ajouter(feuille, rangee("Destinations", null, fiche.villes, "qp-carrousel qp-type-ville"));
  }
}
