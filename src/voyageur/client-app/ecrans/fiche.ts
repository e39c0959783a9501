import { adresseReserver } from "../../../commun/adresse.ts";
import { montant } from "../../../commun/argent.ts";
import { el, lien, lignes, photo } from "../../../commun/elements.ts";
import { lienTelephone, numeros } from "../../../commun/liens.ts";
import type { FicheEtablissement, TypeChambreCatalogue } from "../../../commun/serveur/fiche.ts";
import { compte, joindre } from "../../../commun/typographie.ts";
import { entete, page } from "../cadre.ts";
import { lignePrix } from "../catalogue/carte.ts";
import { boutonFavori } from "../catalogue/coeur.ts";
import { chargerFiche } from "../catalogue/fiche.ts";
import { classeImage, imageEtab } from "../catalogue/image.ts";
import { icone, ligneLieu } from "../icones.ts";
import { paramsRoute } from "../navigation/adresses.ts";
import { poserBarre } from "../navigation/barre.ts";

const titre = (texte: string, nom = ""): HTMLElement => el("h2", `qc-section-titre ${nom}`.trim(), texte);

function figure(fiche: FicheEtablissement): HTMLElement {
  return el(
    "figure",
    classeImage(fiche, "qc-fiche-image"),
    photo(imageEtab(fiche, 0)),
    boutonFavori(fiche, "qc-favori qc-favori-grand"),
  );
}

/** Draws the plain heading. Once the portal's script has loaded, its own heading replaces this one. */
function tete(fiche: FicheEtablissement): HTMLElement {
  const bloc = el(
    "div",
    "qc-fiche-tete",
    el("span", "qc-badge", fiche.type?.libelle || "Établissement"),
    el("h1", "qc-fiche-nom", fiche.nom || fiche.code),
  );
  const lieu = joindre(fiche.adresse, fiche.commune, fiche.pays);
  if (lieu) bloc.append(ligneLieu("qc-fiche-lieu", 16, lieu));
  if (fiche.prix_nuit_a_partir_de) bloc.append(lignePrix("qc-fiche-prix", fiche.prix_nuit_a_partir_de));
  return bloc;
}

function equipements(libelles: string[]): HTMLElement {
  return el("div", "qc-types", ...libelles.map((libelle) => el("span", "qc-puce statique", libelle)));
}

function chambre(type: TypeChambreCatalogue, code: string): HTMLElement {
  const bloc = el("div", "qc-chambre");
  const haut = el("div", "qc-chambre-tete", icone("lit", 20), el("h3", null, type.nom));
  const faits = joindre(
    type.nombre_chambres && compte(type.nombre_chambres, "chambre"),
    type.capacite && compte(type.capacite, "personne"),
    type.surface,
  );
  const { nuit, passage, sejour } = type.tarifs;
  const tarifs = Object.entries({ Nuit: nuit, Passage: passage, Séjour: sejour }).flatMap(
    ([libelle, somme]) => (somme ? [[libelle, montant(somme)] as const] : []),
  );
  bloc.append(haut);
  if (faits) bloc.append(el("div", "qc-chambre-detail", faits));
  if (type.equipements.length) bloc.append(el("div", "qc-chambre-detail", type.equipements.join(", ")));
  bloc.append(
    lignes("qc-tarifs", tarifs),
    lien(adresseReserver(code, type.nom), "qc-choisir", "Choisir cette chambre"),
  );
  return bloc;
}

function contact(telephone: string): HTMLElement {
  return lien(lienTelephone(telephone), "qc-contact", icone("telephone", 18), telephone);
}

function barre(fiche: FicheEtablissement): HTMLElement {
  const bloc = el("div", "qc-barre-reserver");
  // If the address names a room type, the button books that one.
  const voulue = paramsRoute().get("type");
  const type = fiche.types_chambre.find(({ nom }) => nom === voulue);
  const reserver = lien(adresseReserver(fiche.code, type?.nom), "demarrage-bouton principal", "Réserver");
  reserver.id = "qc-reserver";
  bloc.append(lignePrix("qc-barre-prix", fiche.prix_nuit_a_partir_de, ""), reserver);
  return bloc;
}

/**
 * Draws an establishment's page. The portal's script, if it has loaded, then changes some blocks: it finds them by
 * their classes.
 */
function dessiner(corps: HTMLElement, fiche: FicheEtablissement): void {
  const portail = window.QUORVEL_PORTAIL;
  const image = figure(fiche);
  corps.append(image, tete(fiche));
  if (portail && fiche.photos.length > 1) portail.carrouselPhotos(image, fiche.photos);
  if (fiche.presentation) {
    corps.append(
      titre("Présentation", "qc-titre-presentation"),
      el("p", "qc-texte-fiche", fiche.presentation),
    );
  }
  if (fiche.equipements.length) corps.append(titre("Équipements"), equipements(fiche.equipements));
  if (fiche.types_chambre.length === 0) {
    corps.append(titre("Chambres"), el("p", "qc-vide", "Aucun type de chambre publié pour le moment."));
  } else if (portail) {
    corps.append(portail.chambresFiche(fiche));
  } else {
    corps.append(titre("Chambres"), ...fiche.types_chambre.map((type) => chambre(type, fiche.code)));
  }
  if (fiche.telephone_reception)
    corps.append(titre("Contact", "qc-titre-contact"), ...numeros(fiche.telephone_reception).map(contact));
  const reservation = barre(fiche);
  poserBarre(corps, reservation);
  portail?.finaliserFiche(corps, reservation, fiche);
}

export function ecranFiche(code: string): void {
  const ecran = page("explorer");
  const corps = el("div", "qc-fiche");
  ecran.append(entete("Établissement", "#/catalogue"), corps);
  chargerFiche(corps, code, "Chargement de l’établissement…", dessiner);
}
