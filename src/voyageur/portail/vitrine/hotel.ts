import { adresseEtablissement } from "../../../commun/adresse.ts";
import { carteLien, el } from "../../../commun/elements.ts";
import type { AvisEtablissement, ResumeEtablissement } from "../../../commun/serveur/etablissement.ts";
import { cadreHotel, coeurHotel, situer } from "../cartes/hotel.ts";
import { chiffre, joli, pluriel, prix } from "../dessin/texte.ts";
import type { SejourVitrine } from "../publie.ts";

function note(avis: AvisEtablissement | null): HTMLElement {
  const bloc = el("div", "qv-note");
  if (!avis || avis.note === null) {
    bloc.classList.add("sans");
    bloc.append(el("span", "qv-nouveau", "Nouveau sur QUORVEL"));
    return bloc;
  }
  const texte = el(
    "span",
    "qv-note-tx",
    el("b", null, avis.libelle),
    " ",
    el("small", null, `${pluriel(avis.avis, "avis")} de clients`),
  );
  bloc.append(el("span", "qv-note-val", chiffre(avis.note)), " ", texte);
  return bloc;
}

function tarif(parNuit: number | null, nuits: number): HTMLElement {
  const bloc = el("div", "qv-prix");
  if (!parNuit) {
    bloc.append(el("small", "qv-demande", "Tarif sur demande"));
    return bloc;
  }
  const somme = el("b", null, el("span", "qv-devise", "XOF "), prix(parNuit * nuits));
  bloc.append(el("small", null, pluriel(nuits, "nuit")), " ", somme);
  return bloc;
}

/**
 * Card of an establishment on the home page, with the price of `nuits` nights. The card opens the establishment's page
 * with the dates `debut` and `fin`, if given.
 */
export function vitrineHotel(
  etablissement: ResumeEtablissement,
  { nuits = 1, debut, fin }: SejourVitrine = {},
): HTMLElement {
  const { code, nom, ville, avis } = etablissement;
  const dates = debut && fin ? { arrivee: debut, depart: fin } : null;
  const corps = el(
    "div",
    "qv-hotel-corps",
    el("div", "qv-badge", etablissement.type?.libelle || "Établissement"),
    el("h3", "qv-hotel-nom", joli(nom || code)),
  );
  const pays = joli(etablissement.pays);
  const lieu = ville
    ? situer(etablissement.quartier, ville.nom, pays)
    : situer(joli(etablissement.commune), pays);
  if (lieu) corps.append(el("div", "qv-hotel-lieu", lieu));
  corps.append(note(avis), tarif(etablissement.prix_nuit_a_partir_de, nuits));
  const media = cadreHotel(etablissement, "qv-hotel-media");
  const coeur = coeurHotel(etablissement, "qv-coeur");
  return carteLien(code, adresseEtablissement(code, dates), "qv-hotel", media, corps, coeur);
}
