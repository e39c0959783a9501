import { adresseEtablissement } from "../../../commun/adresse.ts";
import { el, faits, lien, phrase } from "../../../commun/elements.ts";
import type { AvisEtablissement } from "../../../commun/serveur/etablissement.ts";
import type { ChambrePortail } from "../../../commun/serveur/portail.ts";
import { joindre } from "../../../commun/typographie.ts";
import { badgeNote, blocPrix, ligne, puce } from "../dessin/blocs.ts";
import { ic, type NomIcone } from "../dessin/icones.ts";
import { cadrePhoto } from "../dessin/image.ts";
import { joli, nomChambre, pluriel, prix } from "../dessin/texte.ts";

interface OptionsChambre {
  /** Shown in place of the establishment's name. Empty: that line is left out. */
  sousTitre?: string;
  bouton?: HTMLElement;
  /** Label and amount of each tariff other than the night's. */
  autresTarifs?: [string, number][];
}

const POINTS = 5;

function photos(chambre: ChambrePortail): HTMLElement {
  const [premiere] = chambre.photos;
  const nombre = chambre.photos.length;
  // Passes `url` alone, since `cadrePhoto` would prefer the other sizes, which are for the gallery.
  const media = cadrePhoto({ url: premiere?.url, titre: premiere?.titre }, chambre.nom, "qp-chambre-media");
  if (nombre > 1) {
    const points = el("div", "qp-points");
    for (let rang = 0; rang < Math.min(nombre, POINTS); rang++) {
      points.append(el("i", rang === 0 ? "actif" : null));
    }
    media.append(points, puce("photo", nombre, "qp-verre qp-coin-bas"));
  }
  if (chambre.avis?.note) media.append(badgeNote(chambre.avis.note));
  return media;
}

function ligneEtablissement({ nom, lieu }: ChambrePortail["etablissement"]): HTMLElement {
  const element = el("div", "qp-lieu qp-chambre-etab");
  const texte = el("span", null, el("b", null, joli(nom)));
  if (lieu) texte.append(...phrase(` · ${joli(lieu)}`));
  element.append(ic("pin", 13), texte);
  return element;
}

function caracteristiques({ capacite, surface, equipements }: ChambrePortail): HTMLElement | null {
  const bloc = el("div", "qp-carac");
  const ajouter = (icone: NomIcone, texte: string) => {
    const element = ligne(null, icone, 14, texte);
    bloc.append(element);
    return element;
  };
  if (capacite) ajouter("personnes", `${capacite} pers.`);
  if (surface) ajouter("surface", surface);
  if (equipements.length > 0) {
    ajouter("wifi", `${equipements.length} équip.`).title = equipements
      .map(({ libelle }) => libelle)
      .join(", ");
  }
  return bloc.firstChild && bloc;
}

function ligneAvis({ libelle, avis, commentaires }: AvisEtablissement): HTMLElement {
  const comptes = joindre(pluriel(avis, "avis"), commentaires && pluriel(commentaires, "commentaire"));
  return el("div", "qp-chambre-avis", el("b", null, libelle), " · ", ...faits(comptes));
}

function tarifs(paires: [string, number][]): HTMLElement {
  const bloc = el("div", "qp-autres-tarifs");
  for (const [libelle, somme] of paires) {
    const tarif = el("span", null, el("small", null, libelle), " ", el("b", null, `${prix(somme)} FCFA`));
    bloc.append(tarif);
  }
  return bloc;
}

/** Content of a room type's card, on its establishment's page and elsewhere. */
export function contenuChambre(
  chambre: ChambrePortail,
  titre: string | HTMLElement,
  options: OptionsChambre = {},
): HTMLElement[] {
  const corps = el("div", "qp-chambre-corps", el("h3", "qp-surtitre", titre));
  if (options.sousTitre === undefined) corps.append(ligneEtablissement(chambre.etablissement));
  else if (options.sousTitre) corps.append(ligne("qp-lieu", "lit", 14, options.sousTitre));
  const carac = caracteristiques(chambre);
  if (carac) corps.append(carac);
  if (chambre.avis) corps.append(ligneAvis(chambre.avis));
  const bas = el(
    "div",
    "qp-hotel-bas",
    blocPrix(chambre.prix_nuit, null, "Prix par nuit"),
    options.bouton ?? el("span", "qp-bouton-mini", "Découvrir"),
  );
  corps.append(bas);
  if (options.autresTarifs?.length) corps.append(tarifs(options.autresTarifs));
  return [photos(chambre), corps];
}

/** Card of a room type, outside its establishment's page. */
export const carteChambre = (chambre: ChambrePortail): HTMLElement =>
  lien(
    adresseEtablissement(chambre.etablissement.code, { type: chambre.nom }),
    "qp-chambre",
    ...contenuChambre(chambre, nomChambre(chambre.nom)),
  );
