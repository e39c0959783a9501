import { adresseEtablissement } from "../../../commun/adresse.ts";
import { montant } from "../../../commun/argent.ts";
import { carteLien, el, photo } from "../../../commun/elements.ts";
import { partieDe } from "../../../commun/partie.ts";
import type { ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { joindre, virgule } from "../../../commun/typographie.ts";
import { boutonFavori } from "./coeur.ts";
import { classeImage, imageEtab } from "./image.ts";

/** Line with the price, "À partir de … / nuit", its amount in bold. Without a price, "Tarif sur demande". */
export function lignePrix(classe: string, prix: number | null, avant = "À partir de "): HTMLElement {
  const ligne = el("div", classe);
  if (prix) ligne.append(avant, el("b", null, montant(prix)), " ", el("span", "d-un-tenant", "/ nuit"));
  else ligne.append("Tarif sur demande");
  return ligne;
}

/** Simple card of an establishment. `distance` is shown after its commune. */
export function carteEtablissement(
  etablissement: ResumeEtablissement,
  position: number,
  distance?: string | null,
): HTMLElement {
  const figure = el(
    "figure",
    classeImage(etablissement, "qc-carte-image"),
    photo(imageEtab(etablissement, position)),
  );
  const corps = el("div", "qc-carte-corps");
  const lieu = joindre(etablissement.type?.libelle || "Établissement", etablissement.commune);
  const ligneLieu = el("div", "qc-carte-lieu", lieu);
  if (distance) ligneLieu.append(" · ", el("span", "d-un-tenant", distance));
  corps.append(el("h3", "qc-carte-nom", etablissement.nom || etablissement.code), ligneLieu);
  if (etablissement.note_publique !== null) {
    corps.append(el("div", "qc-carte-note", `★ ${virgule(etablissement.note_publique)}`));
  }
  corps.append(lignePrix("qc-carte-prix", etablissement.prix_nuit_a_partir_de));
  const { code } = etablissement;
  return carteLien(
    code,
    adresseEtablissement(code),
    "qc-carte-etab",
    figure,
    corps,
    boutonFavori(etablissement),
  );
}

/** Cards to add to a list, the first at position `debut`. If the portal's script is missing, they are simple ones. */
export function cartesListe(
  zone: Element,
  etablissements: readonly ResumeEtablissement[],
  debut = 0,
): HTMLElement[] {
  const portail = window.QUORVEL_PORTAIL;
  return etablissements.map((etablissement, rang) => {
    const position = debut + rang;
    return partieDe(
      zone,
      { etablissement, position },
      () =>
        portail?.carteHotel(etablissement, position, "liste") ?? carteEtablissement(etablissement, position),
    );
  });
}
